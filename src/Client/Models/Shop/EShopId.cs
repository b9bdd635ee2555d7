namespace Vorn.Tiel.Model;

/// <summary>The shops that the client knows by name. Others need only a row in the table.</summary>
public enum EShopId
{
    None = 0,
    ShopOnyx = 1,
    ShopBloodGem = 2,
    ShopGem = 10,
    ShopGold = 20,
    ShopDaily = 30,
    ShopPass = 40,
    ShopBox = 50,
    ShopLegendBox = 51,
    ShopArenaPackage = 60,
    ShopDailyPackage = 70,
    ShopEmoticon = 80,
    ShopSchedule = 90,
    ShopGrowthPackage = 91,
    ShopLoginPass = 92,
}

/// <summary>Shops of one kind lie below one tab.</summary>
public enum EShopCategory
{
    None = 0,
    Basic = 1,
    Package = 2,
    Pass = 3,
    SpecialCoin = 4,
}

/// <summary>When a shop is open.</summary>
public enum EShopOpenType
{
    none = 0,
    always = 1,
    scheduled = 2,
}

/// <summary>The time for which purchases of a product are counted.</summary>
public enum EShopCounterType
{
    none = 0,
    total = 1,
    season = 2,
    daily = 3,
    weekly = 4,
    monthly = 5,
}
