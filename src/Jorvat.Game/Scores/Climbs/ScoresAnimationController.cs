/*
 * Prepares and runs the replay of one climb in its own window. Init builds a fresh page from the
 * rows of the climb's leaderboard, finds the own row on it, and hands both to the animation that
 * the climb asks for. Show may follow only if Init gave true; it starts that animation and a
 * second routine that blocks presses until the animation is over. Both methods share scoresPage,
 * delta and scoresAnimation.
 */
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>The window that builds one leaderboard anew and replays a climb on it.</summary>
public sealed class ScoresAnimationController : Component
{
    /// <summary>
    /// Above the order that ScoresAnimation adds to the own row, so an open menu is not covered by
    /// it.
    /// </summary>
    const int MenuOrder = 20;

    public required ScrollArea scrollableArea;
    public required AreaHeading heading;
    public required LabelLocalizationAgent lblPlaceIncrease;
    public required PlaceChange changingPlaceAnimation;
    public required NumbersTransition transitionNumbersAnimation;
    public required ScoresMenuBehaviourPlayer playerMenuBehaviour;
    public required ScoresMenuBehaviourClan clanMenuBehaviour;
    public required ActivatedUpDownButton btnOk;
    public required SocialButton btnShare;

    readonly ScreenshotShare share = new(() =>
        SignalManager.Bus.TryFire(new SocialPostSharedSignal("NewRecordExpierence"))
    );
    ScoresPage scoresPage = null!;
    LeaderboardDelta delta = null!;
    ScoresAnimation? scoresAnimation;

    public bool IsAnimating => changingPlaceAnimation.isAnimating || transitionNumbersAnimation.isAnimating;

    public static void OnOKButtonPress() => GUIPager.ToMainMenu();

    /// <summary>Shows the list as it was before the climb. False if that cannot be replayed.</summary>
    public bool Init(
        Dictionary<string, object?>? scoresData,
        List<Dictionary<string, object?>>? friendsScoresData,
        LeaderboardDelta shown
    )
    {
        delta = shown;
        BuildPage(delta.RowsIn(scoresData, friendsScoresData));
        // HighlightedItem is set by the page's Reposition, so the page has to be built before this
        // search.
        if (FindOwnRow() is not { } scoresItemToMove)
            return false;

        heading.Show(delta.area, ScoresController.NameOf(delta.AreaIn(scoresData)));
        lblPlaceIncrease.Parameter = $"{delta.PlaceDelta}";
        btnOk.Activated = btnShare.Activated = false;
        // A climb without a kind keeps the animation of the previous Init. On the first one that
        // is null, and the comparison below then gives false.
        scoresAnimation = delta.animation switch
        {
            LeaderboardDelta.Animation.ChangePlace => changingPlaceAnimation,
            LeaderboardDelta.Animation.TransitionNumbers => transitionNumbersAnimation,
            _ => scoresAnimation,
        };
        return scoresAnimation?.Setup(scrollableArea, scoresPage, delta, scoresItemToMove) == true;
    }

    public void Show()
    {
        playerMenuBehaviour.contextMenu.SceneObject.AddToSortingOrderRecursively(MenuOrder);
        clanMenuBehaviour.contextMenu.SceneObject.AddToSortingOrderRecursively(MenuOrder);
        StartRoutine(scoresAnimation!.Show());
        // Started second, because it waits on IsAnimating, which the replay raises in its first
        // step. The other way round it could find the flag down and allow presses at once.
        StartRoutine(IgnorePressesWhileAnimating());
    }

    public void SharePlaceIncrease() =>
        share.Post(btnShare, Localizer.GetText("textSharePlaceIncrease", delta.PlaceDelta));

    void BuildPage(List<Dictionary<string, object?>> rows)
    {
        // Kept to be destroyed at the very end, when Show has made the new page the area's
        // content.
        var former = scrollableArea.Content;
        var key = ScoresController.PageKey(delta.time, delta.area);
        scoresPage = ScoresController.Instance!.CreatePage(
            key,
            delta.area,
            scrollableArea,
            playerMenuBehaviour,
            clanMenuBehaviour
        );
        rows.ForEach(scoresPage.AddItemOrWarn);
        scoresPage.Reposition();
        // Reposition sets this when it meets the own row. Left on, the page's next frame would
        // jump to that row and spoil the scroll position that the animation's Setup chose.
        scoresPage.scrollToHighlightedItem = false;
        scoresPage.Show();
        former.Destroy();
    }

    ScoresItem? FindOwnRow()
    {
        if (scoresPage.HighlightedItem is { } own)
            return own;
        Log.Warning("ScoresAnimationController.Init: scoresPage.HighlightedItem == null");
        // In debug mode, the row at the climb's new place stands in for the own one; with no such
        // row the result is still null.
        return ScoresAnimationManager.Dbg
            ? scoresPage.PageItems.Values.FirstOrDefault(row => row.Place == delta.newLeaderboardItem.place)
            : null;
    }

    IEnumerator IgnorePressesWhileAnimating()
    {
        EnablePresses(false);
        yield return Wait.While(() => IsAnimating);
        EnablePresses(true);
    }

    void EnablePresses(bool enabled)
    {
        btnOk.Activated = btnShare.Activated = scrollableArea.Item.Enabled = enabled;
        scrollableArea.Scrollbar?.Item.Enabled = enabled;
        // Each row is switched separately, besides the list and its scrollbar, since it takes
        // presses through a UiItem of its own.
        foreach (var row in scoresPage.PageItems.Values)
        {
            row.UiItem.Enabled = enabled;
            // The look of a switched-off button would grey the whole replay out.
            row.SceneObject.Get<PressLook>()?.Enabled = enabled;
        }
    }
}
