using Jorvat.Server.Players;
using Jorvat.Server.Tuning;

namespace Jorvat.Server.Battles;

/// <summary>How a battle ended, and what it earned without and with VIP status.</summary>
public sealed record BattleOutcome(
    int Place,
    bool IsProperBattleEnd,
    bool IsEnoughPlayers,
    Money Award,
    int Silver = 0,
    int VipSilver = 0,
    int Experience = 0,
    int VipExperience = 0
)
{
    internal BattleOutcome WithIncome(int silver, int experience, ServerOptions.VipRates vip) =>
        this with
        {
            Silver = silver,
            VipSilver = (int)Math.Round(silver * vip.VipSilverRate),
            Experience = experience,
            VipExperience = (int)Math.Round(experience * vip.VipExpRate),
        };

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
