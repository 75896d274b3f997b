/*
 * Adds to Bodykit a "recently unblocked" mark that is kept in the settings under the decal's id.
 */
namespace Jorvat.Game.Hangar;

/// <summary>A sticker on the turret.</summary>
public sealed class Decal(DecalInEditor source) : Bodykit(source)
{
    const int VICTORY_DAY_STICKER_ID_DEFAULT = 11;
    const string PREFS_DECAL_PREFIX = "recentlyUnblockedDecal";

    public override bool IsUnblockedRecently
    {
        // The default of 1 makes a decal with no stored value count as recently unblocked.
        get => SettingsStore.GetInt(PREFS_DECAL_PREFIX + id, 1) == 1;
        set => SettingsStore.SetBool(PREFS_DECAL_PREFIX + id, value);
    }

    public bool IsForVictoryDay => id == VICTORY_DAY_STICKER_ID_DEFAULT;
}
