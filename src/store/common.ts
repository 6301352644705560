/*
 * Holds the lists of countries and regions, and fills each on its first use through a shared call.
 * A list that is still empty counts as not fetched, so each fetch method either returns what is
 * there or asks first.
 */
import type { Country } from '@/domain/account/country'
import { defineStore } from 'pinia'
import { getCountryRegion, getCrmCountriesAndHot } from '@/api/regions'
import { countryChoices } from '@/domain/account/country'
import { sharedCall } from '@/utils/sharedCall'

/**
 * Both stand outside the store, so every caller in the run goes through the same two objects.
 */
const countriesCall = sharedCall(getCrmCountriesAndHot)
const regionsCall = sharedCall(getCountryRegion)

/** The countries, asked for once in a run. */
export const useCommon = defineStore('common', {
  state: () => ({
    countries: [] as Country[],
    hotCountries: [] as Country[],
    /** The countries and regions that accounts belong to. */
    countryNewData: [] as { name: string }[],
  }),

  getters: {
    getCountries: ({ countries }) => countryChoices(countries),
  },

  actions: {
    async fetchCountries() {
      if (this.countries.length === 0) {
        await countriesCall.make((answer) => {
          // Throwing leaves the list empty, so a later call asks again.
          if (!answer)
            throw new Error('No country data received')
          this.countries = answer.allCountries
          this.hotCountries = answer.hotCountries ?? []
        })
      }
      return this.countries
    },
    async fetchCountryNewData() {
      if (this.countryNewData.length === 0) {
        await regionsCall.make((regions) => {
          if (!regions)
            throw new Error('未收到任何国家的数据')
          // Takes the word and the spaces around it out of each name, so '中国 香港' becomes '香港'. The
          // copies leave the answer itself unchanged.
          this.countryNewData = regions.map(region => ({ ...region, name: region.name.replace(/\s*中国\s*/g, '') }))
        })
      }
      return this.countryNewData
    },
  },
})
