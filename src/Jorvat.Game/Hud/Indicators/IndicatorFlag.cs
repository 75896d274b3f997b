/*
 * Combines two settings: the local player's AvatarOption and the hideMyFlag of the vehicle's
 * owner. Either can hide the flag, and the name then slides into its place. Both listeners end in
 * FlagSetActive, which needs the plate's Vehicle to be set.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>The flag and avatar of a plate, as the player's option and the vehicle's owner allow them.</summary>
public sealed class IndicatorFlag : Component
{
    public required Sprite sprFlag;

    /// <summary>
    /// The name's usual X, taken once at the first call of FlagSetActive, before the name is moved.
    /// Read later, it could be the shifted position.
    /// </summary>
    float? playerNameDefX;

    TankIndicator Plate => SceneObject.GetAbove<TankIndicator>()!;

    public void ApplyAvatarOption()
    {
        if ((AvatarOption)ProfileInfo.AvatarOption is AvatarOption.showEverything or AvatarOption.showOnlyAvatars)
        {
            Plate.avatar.Show();
            Plate.GetAvatar();
        }
        else
            Plate.avatar.Hide();
        OnFlagSettingsChanged();
    }

    public void OnFlagSettingsChanged() => FlagSetActive(Plate.Vehicle.data.hideMyFlag);

    public void FlagSetActive(bool hide)
    {
        // The option can only add to the hiding: a flag its owner hides stays hidden even under
        // showEverything.
        hide |= (AvatarOption)ProfileInfo.AvatarOption is AvatarOption.showNothing or AvatarOption.showOnlyAvatars;
        sprFlag.ShowFlag(Plate.Vehicle.data.country);
        sprFlag.SceneObject.IsActive = !hide;
        var name = Plate.playerName.SceneObject;
        playerNameDefX ??= name.LocalPosition.X;
        name.LocalPosition = name.LocalPosition with
        {
            X = hide ? sprFlag.SceneObject.LocalPosition.X : playerNameDefX.Value,
        };
    }

    protected override void OnCreated()
    {
        this.Listen(EventId.FlagSettingsChanged, OnFlagSettingsChanged);
        this.Listen(EventId.AvatarSettingsChanged, ApplyAvatarOption);
    }
}
