/*
 * Shows one map's frame in the selection strip, painted from a single MapEntry: name, preview, and
 * either the fuel price or a lock with its reason. Init has to come first, because it stores the
 * entry that the properties and later repaints read. SetLocker then paints the open or locked
 * state, and SetPlayersCount can update the count on its own. A click is handed to
 * MapSelectionScrollbar, which either brings this frame to the middle or takes its map.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>The frame of one map.</summary>
public sealed class MapSelector : Component
{
    public required Label[] mapNameLabels;
    public required Sprite[] mapPreviewSprites;
    public required SceneObject mapLevelWrapper;
    public required Label lblMapAvailabilityLevel;
    public required SceneObject fuelRequiredWrapper;
    public required Label lblFuelRequired;
    public required SceneObject playersCountWrapper;
    public required Label lblPlayersCount;
    public SceneObject? locker;
    public ActivatedUpDownButton? disablerScript;
    public WaitingIndicatorBase? waitingIndicator;
    public AudioClip? mapSelectionSound;
    public bool setTo_lblMapAvailabilityLevel_OnlyMapLevel;

    /// <summary>
    /// Until Init replaces this entry, MapId is the default value, by which OnEnabled knows that
    /// there is nothing to paint yet.
    /// </summary>
    MapEntry map = new(default, 0, false, 0, false);

    public Toggle UiToggleButton => SceneObject.Require<Toggle>();
    public GameManager.MapId MapId => map.MapId;
    public int MapLevel => map.MapLevel;
    public int FuelRequired => map.FuelRequired;
    public bool IsMapEnabledOnTheServer => map.IsEnabled;
    public bool IsMapAvailableForPlay => map.IsOpen;

    public void Init(Vector2 position, MapEntry entry)
    {
        map = entry;
        SceneObject.Name = MapId.ToString();
        SceneObject.LocalPosition = new(position, 0);
        // A random entry keeps the preview already set on the sprites, as no picture is looked up
        // for it.
        if (!map.IsRandom)
            HelpTools.SetSpriteToAllSpritesInCollection(mapPreviewSprites, $"Map_Selection_{MapId}");
        playersCountWrapper.IsActive = false;
        SetLocker();
    }

    /// <summary>Shows the map's name with its fuel price, or with the reason why it is locked.</summary>
    public void SetLocker()
    {
        HelpTools.SetTextToAllLabelsInCollection(mapNameLabels, Localizer.GetText(MapId.ToString()));
        disablerScript?.Activated = map.IsOpen;
        fuelRequiredWrapper.IsActive = map.IsOpen;
        mapLevelWrapper.IsActive = !map.IsOpen;
        locker?.IsActive = !map.IsOpen;
        lblFuelRequired.Text = $"{FuelRequired}";
        // A disabled map says "soon" even if it has a level, so the level is shown only for maps
        // that are enabled.
        lblMapAvailabilityLevel.Text =
            !map.IsEnabled ? Localizer.GetText("lblMapSoon")
            : setTo_lblMapAvailabilityLevel_OnlyMapLevel ? $"{MapLevel}"
            : Localizer.GetText("lblMapAvailabilityLevel", MapLevel);
    }

    public void SetPlayersCount(int count, bool showWaitingIndicator)
    {
        // The count appears only on an open, non-random map; otherwise the wrapper stays hidden
        // and the label keeps its old text.
        playersCountWrapper.IsActive = map.IsOpen && !map.IsRandom;
        if (!playersCountWrapper.IsActive)
            return;
        lblPlayersCount.Text = showWaitingIndicator ? "" : $"{count}";
        waitingIndicator?.SetActive(showWaitingIndicator);
    }

    public void OnClick()
    {
        HangarController.Instance!.PlaySound(mapSelectionSound);
        MapSelectionScrollbar.Instance!.SelectedItemToCenter(this);
    }

    // The language changes only while the page is hidden.
    protected override void OnEnabled()
    {
        if (MapId != default)
            SetLocker();
    }
}
