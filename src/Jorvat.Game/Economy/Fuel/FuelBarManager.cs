using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>The fuel in the header, as three strips of cans: the capacity, the standard cans and the extra ones.</summary>
public class FuelBarManager : Component
{
    const int START_MAX_FUEL = 10;
    const float GreyedAlpha = 0.3f;

    public required Sprite commonFuelCan;
    public required Sprite vipFuelCan;
    public required Sprite emptyFuelCan;

    /// <summary>Stands over the extra cans while they are out of reach, so that they are not taken for used ones.</summary>
    public SceneObject? vipOnlyMark;
    public float fuelCanHeight = 40;
    public float fuelCanWidth = 30;

    public static FuelBarManager? Instance => Sole<FuelBarManager>.Instance;

    /// <summary>The bar always shows the profile; setting this only redraws it.</summary>
    public int TotalCanAmount
    {
        get => ProfileInfo.MaxFuel;
        set => UpdateFuelCans();
    }

    /// <inheritdoc cref="TotalCanAmount"/>
    public int FilledCanAmount
    {
        get => (int)ProfileInfo.Fuel;
        set => UpdateFuelCans();
    }

    /// <summary>The cans that VIP adds, for its page to point at.</summary>
    public virtual List<Sprite> GetFuelBonusBars() => [vipFuelCan];

    public virtual void UpdateFuelCans()
    {
        const int Standard = GameData.STANDART_FUEL_CAN_AMOUNT;
        if (ProfileInfo.HasExtraCans)
        {
            Resize(
                vipFuelCan,
                FilledCanAmount <= Standard ? 0 : FilledCanAmount + GameData.EXTRA_FUEL_CAN_AMOUNT - TotalCanAmount
            );
            vipFuelCan.Alpha = 1;
        }
        else if (!VipShopPage.IsOnScreen)
        {
            Resize(vipFuelCan, GameData.EXTRA_FUEL_CAN_AMOUNT);
            vipFuelCan.Alpha = GreyedAlpha;
        }
        ShowVipOnlyMark();
        Resize(commonFuelCan, Math.Min(FilledCanAmount, Standard));
        Resize(emptyFuelCan, TotalCanAmount);
    }

    protected override void OnCreated()
    {
        Sole<FuelBarManager>.Instance = this;
        this.Listen(EventId.FuelUpdated, UpdateFuelCans);
        this.Listen(EventId.MaxFuelUpdated, UpdateFuelCans);
        this.Listen(EventId.ApplyLoadedData, RefuelAfterLogIn);
        this.Listen(EventId.PageChanged, ShowVipOnlyMark);
        UpdateFuelCans();
    }

    static void RefuelAfterLogIn()
    {
        if (ProfileInfo.MaxFuel <= 0)
            ProfileInfo.MaxFuel = START_MAX_FUEL;
        Refuelling.Credit(GameData.CurrentTimeStamp - ProfileInfo.lastVisit);
    }

    /// <summary>The VIP page has the cans themselves blink.</summary>
    void ShowVipOnlyMark() => vipOnlyMark?.IsActive = !ProfileInfo.HasExtraCans && !VipShopPage.IsOnScreen;

    void Resize(Sprite strip, int cans) => strip.Size = new(fuelCanWidth * Math.Max(cans, 0), fuelCanHeight);
}
