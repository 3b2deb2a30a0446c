/*
 * Opens the forms for writing a quality report, new and for editing, in a store and a company.
 * Real machines from the sample data are passed along whole or in part.
 */
import type { Sample } from '.'
import { company } from '#back-office/data/company-stock'
import { sampleMachines } from '#back-office/data/stock'

const [machine] = sampleMachines()
/**
 * The start screen gets the model alone, without a machineId, plus the machine's pictures as
 * realshotFile.
 */
const { categoryId, categoryName, brandId, brandName, productId, productName } = machine
const [companyMachine] = company().machines!.rows

export default [
  { route: '/pages-store/library/add-quality/index', as: 'administrator', query: { machineId: machine.machineId, machObj: machine } },
  { route: '/pages-store/library/add-quality/index', as: 'administrator', query: { machineId: 2, edit: true }, mode: 'edit' },
  { route: '/pages-store/start/quality/index', as: 'administrator', query: { params: { categoryId, categoryName, brandId, brandName, productId, productName, realshotFile: machine.imageList } } },
  { route: '/pages-company/publicPage/addQuality', as: 'company', query: { oid: companyMachine.orderId, machObj: companyMachine } },
] satisfies Sample[]
