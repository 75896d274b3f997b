using Jorvat.Server.Players;

namespace Jorvat.Server.Tuning;

/// <summary>The part of the client's options that the server goes by as well.</summary>
sealed record ServerOptions(
    Release Version,
    ServerOptions.GameRules GameData,
    ServerOptions.Refuelling HangarController,
    ServerOptions.VipRates ProfileInfo,
    ServerOptions.Renewals VipRenewal,
    ClanRules ClanSettings,
    TournamentRules TournamentAwards,
    ServerOptions.Map[] Maps,
    ServerOptions.BonusDay[] DailyBonus,
    ChatRules Chat,
    WheelRules WheelOfFortune,
    ServerOptions.PlatoonRules? Platoons = null,
    ServerOptions.GameOffers? KorvixOffer = null
)
{
    public const int RandomMap = 1000;

    public sealed record GameRules(
        bool IsFreeSandboxRespawn,
        int PlayerSandboxLevel,
        int HastenPrice,
        float PercentageExpForAssist,
        int FuelForInvite,
        Money ChangeNickPrice,
        OptionalAward RateGame,
        int LevelUpAwardCoeffSilver,
        float LevelUpAwardCoeffGold,
        Multipliers PricesMultipliers,
        OptionalAward? BonusForSocialActivity = null,
        Money? SocialActivationReward = null,
        int AccountManagementMinLevel = 4
    );

    public sealed record OptionalAward(bool Enabled, Money Price);

    /// <summary>Raises the prices of fuel and consumables with the player's experience.</summary>
    public sealed record Multipliers(bool IsEnabled, MultiplierGroup[] Groups)
    {
        public int For(int experience) =>
            Groups
                .Where(group => IsEnabled && group.MinExperience <= experience)
                .MaxBy(group => group.MinExperience)
                ?.Multiplier
            ?? 1;
    }

    public sealed record MultiplierGroup(int Multiplier, int MinExperience);

    /// <summary>Seconds for one can.</summary>
    public sealed record Refuelling(int RefuellingTime);

    public sealed record VipRates(double VipExpRate, double VipSilverRate);

    /// <summary>Seconds that a VIP product gives to a player who is a VIP already.</summary>
    public sealed record Renewals(Dictionary<string, int> Items);

    public sealed record Map(int MapId, int MapLevel, bool IsEnabled, int FuelRequired, bool TutorMap);

    /// <summary>The lifetime is the seconds for which a squad keeps a player who is not heard from.</summary>
    public sealed record PlatoonRules(
        bool IsEnabled,
        bool IsOnlyFriends,
        int Lifetime,
        int MaxPlayers,
        int PlayerLvl,
        Money Price
    );

    public sealed record GameOffers(Dictionary<string, GameOffer> Games);

    /// <summary>The price is what the player gets for installing that game.</summary>
    public sealed record GameOffer(bool Enabled = false, Money? Price = null);

    public sealed record BonusDay(int Day, Money Price);
}
