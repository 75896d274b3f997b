using Jorvat.Server.Players;

namespace Jorvat.Server.Battles;

/// <summary>How a battle ended, and what it earned without and with VIP status.</summary>
public sealed record BattleOutcome(
    int Place,
    bool IsProperBattleEnd,
    bool IsEnoughPlayers,
    Money Award,
    int Silver,
    int VipSilver,
    int Experience,
    int VipExperience
)
{
    /// <summary>The income that is still due when a part has been paid.</summary>
    internal BattleOutcome Less(BattleOutcome? paid) =>
        paid == null
            ? this
            : this with
            {
                Silver = Silver - paid.Silver,
                VipSilver = VipSilver - paid.VipSilver,
                Experience = Experience - paid.Experience,
                VipExperience = VipExperience - paid.VipExperience,
            };
}
