/*
 * Names the clicks on country, day, month and year items with one distinct string each.
 */
namespace Cinderhold;

public static class DropDownListEventNames
{
    public const string COUNTRY_ITEM_CLICK = "CountryItemClick";
    public const string DAY_ITEM_CLICK = "DayItemClick";
    public const string MONTH_ITEM_CLICK = "MonthItemClick";
    public const string YEAR_ITEM_CLICK = "YearItemClick";
}
