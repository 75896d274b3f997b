// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.Options;

/// <summary>The settings window.</summary>
public sealed class Settings : Component
{
    public static void ResetSettings() { }

    public static void SetFirstSettingsTab() { }

    public static Settings? Instance { get; set; }
    public static Vector3 InitialAcceleration => ProfileInfo.initialAcceleration;
    public ProfileInfo.Price? ChangeNickPrice { get; private set; }

    public void UpdateChangeNickPrice() => ChangeNickPrice = ProfileInfo.nickEntered ? GameData.changeNickPrice : null;

    public static int graphicsLevel = 2;
    public static int GraphicsLevel => graphicsLevel;
    public static float SoundVolume => BattleSettings.Instance?.SoundVolume ?? 0.5f;
    public static float MusicVolume => 0.2f;

    public static void RefreshBodykit(SceneObject vehicle) { }

    public static void ChangePlayerSettings(string settings, int playerId) { }

    public static IEnumerator SetQuality()
    {
        yield break;
    }
}
