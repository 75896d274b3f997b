/*
 * Makes a change to any relay property of a member raise the squad's OnPlayerUpdated. LinkPlayer
 * runs when a member is added, and the undo that it registers runs when he is removed or the squad
 * is unlinked.
 */
namespace Jorvat.Game.Squads;

/// <summary>A squad that also follows its members' vehicles, fuel and experience.</summary>
public sealed class RelayPlayerModelSquad : SquadModel<RelayPlayerModel>
{
    protected override void LinkPlayer(RelayPlayerModel player)
    {
        base.LinkPlayer(player);
        player.OnExperienceChanged += Updated;
        player.OnFuelChanged += Updated;
        player.OnSoldierChanged += Updated;
        player.OnBattlesCountChanged += Updated;
        player.OnSocialChanged += Updated;
        player.OnUIDChanged += Updated;
        // Each subscription above needs its counterpart here, or a squad already left would go on
        // hearing the player.
        WhenUnlinked(
            player,
            () =>
            {
                player.OnExperienceChanged -= Updated;
                player.OnFuelChanged -= Updated;
                player.OnSoldierChanged -= Updated;
                player.OnBattlesCountChanged -= Updated;
                player.OnSocialChanged -= Updated;
                player.OnUIDChanged -= Updated;
            }
        );

        // Generic, so that one handler fits the byte, long and string events.
        void Updated<V>(V _) => InvokeOnPlayerUpdate(player);
    }

    /// <summary>A member keeps the social identity with which he was added.</summary>
    protected override void UpdatePlayerAction(RelayPlayerModel squadPlayer, RelayPlayerModel fromPlayer)
    {
        base.UpdatePlayerAction(squadPlayer, fromPlayer);
        // Each value that differs raises its own update before UpdatePlayer raises the last: new
        // fuel and experience make three.
        squadPlayer.IsReady = fromPlayer.IsReady;
        squadPlayer.SoldierID = fromPlayer.SoldierID;
        squadPlayer.Experience = fromPlayer.Experience;
        squadPlayer.Fuel = fromPlayer.Fuel;
        squadPlayer.BattlesCount = fromPlayer.BattlesCount;
    }
}
