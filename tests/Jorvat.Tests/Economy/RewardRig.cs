/*
 * Lets reward tests play steps on a HangarRig and measure the silver and gold won; Gain calls
 * Purse before and after, so each measurement also proves that client and backend agree.
 */
using Jorvat.Game.Data;
using Jorvat.Tests.Hangar;

namespace Jorvat.Tests.Economy;

/// <summary>What the tests of rewards ask of a player in the hangar.</summary>
static class RewardRig
{
    /// <summary>The balance, on which client and backend must agree.</summary>
    public static (int Silver, int Gold) Purse(this HangarRig rig)
    {
        Assert.Equal(
            (rig.Player.Silver, rig.Player.Gold),
            rig.Client.Get(() => (ProfileInfo.Silver, ProfileInfo.Gold))
        );
        return (rig.Player.Silver, rig.Player.Gold);
    }

    public static (int Silver, int Gold) Gain(this HangarRig rig, string steps)
    {
        var before = rig.Purse();
        rig.Play(steps);
        var after = rig.Purse();
        return (after.Silver - before.Silver, after.Gold - before.Gold);
    }

    public static void ComeBackAfter(this HangarRig rig, int days, string page)
    {
        // The client quits before the clock is moved, so the days pass while the player is away.
        rig.Client.Quit();
        rig.Bed.Skip(TimeSpan.FromDays(days));
        rig.Client.Restart().Play($"until page {page} wait 1");
    }

    /// <summary>
    /// Single throws unless exactly one label in view has this name.
    /// </summary>
    public static string Text(this HangarRig rig, string name) =>
        rig.Client.Get(() => UiTree.InView<Label>().Single(label => label.SceneObject.Name == name).PlainText);
}
