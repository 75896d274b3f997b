/*
 * Groups the sprites and labels of the battle controls so that callers can switch whole groups on
 * or off. The overloads for groups flatten their lists and pass them to the overloads for single
 * items, which set the objects' activity. The component itself handles two groups: the sprites for
 * mouse control, and the gun sight circle, hidden at the start and shown once the main tank
 * appears.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Hud;

/// <summary>The sprites of the controls, in the groups that the battle tutorial shows and blinks.</summary>
public sealed class GUIControlSpriteGroups : Component
{
    public List<Sprite> moveJoystickSprites = [];
    public List<Sprite> upDownJoystickSprites = [];
    public List<Sprite> primaryFireBtnSprites = [];
    public List<Sprite> secondaryFireBntSprites = [];
    public List<Sprite> throttleLevelSprites = [];
    public List<Sprite> gunSightCircleSprites = [];
    public List<Sprite> zoomSprites = [];
    public List<Sprite> consumablesSprites = [];
    /// <summary>
    /// Not part of AllBlinkingSprites, so code that walks those groups leaves these alone.
    /// </summary>
    public List<Sprite> activatedOnMouseControlSprites = [];
    public List<Label> consumablesTexts = [];

    /// <summary>
    /// Each read builds a new array around the same lists, so a sprite added to a list later is
    /// still seen through an array taken earlier.
    /// </summary>
    public List<Sprite>[] AllBlinkingSprites =>
        [
            moveJoystickSprites,
            upDownJoystickSprites,
            primaryFireBtnSprites,
            secondaryFireBntSprites,
            throttleLevelSprites,
            gunSightCircleSprites,
            zoomSprites,
            consumablesSprites,
        ];

    public List<Label>[] AllTextLines => [consumablesTexts];

    public void SetActiveSpriteGroups(IEnumerable<Sprite> sprites, bool active) =>
        MiscTools.SetObjectsActivityByComponents(sprites, active);

    /// <summary>
    /// One list of sprites binds to the overload above, an array of lists such as
    /// AllBlinkingSprites to this one.
    /// </summary>
    public void SetActiveSpriteGroups(IEnumerable<List<Sprite>> groups, bool active) =>
        SetActiveSpriteGroups(groups.SelectMany(group => group), active);

    public void SetActiveTextGroups(IEnumerable<Label> labels, bool active) =>
        MiscTools.SetObjectsActivityByComponents(labels, active);

    public void SetActiveTextGroups(IEnumerable<List<Label>> groups, bool active) =>
        SetActiveTextGroups(groups.SelectMany(group => group), active);

    protected override void OnCreated()
    {
        // Only switches on: without mouse control the sprites keep the activity they were set up
        // with.
        if (ControlSettings.IsMouseControlled)
            SetActiveSpriteGroups(activatedOnMouseControlSprites, true);
        this.Listen(EventId.MainTankAppeared, OnMainTankAppeared);
    }

    protected override void OnStarted() => SetActiveSpriteGroups(gunSightCircleSprites, false);

    void OnMainTankAppeared()
    {
        // In the battle tutorial the circle stays hidden until other code shows it.
        if (!ProfileInfo.IsBattleTutorial)
            SetActiveSpriteGroups(gunSightCircleSprites, true);
    }
}
