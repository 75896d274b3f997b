/*
 * Replaces the scene's voice manager at creation and whenever settings or language change. Each
 * trigger goes through Restart, which drops a check under way and begins a new one. Check clears
 * the old managers first and then loads the template for the current scene.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Presentation;

/// <summary>Gives the scene the voice manager that suits it, or none while the voice is off.</summary>
public sealed class VoiceSwitcher : Component
{
    Routine? check;

    static string TemplatePath
    {
        get
        {
            // The hangar is tested first, so the tutorial flag matters only outside it.
            var kind =
                GameData.IsHangarScene ? "Hangar"
                : ProfileInfo.IsBattleTutorial ? "BattleTutorial"
                : "Battle";
            return $"{GameManager.CurrentResourcesFolder}/VoiceManagers/VoiceManager{kind}{GameData.InterfaceShortName}";
        }
    }

    protected override void OnCreated()
    {
        this.Listen(EventId.SettingsSubmited, Restart);
        this.Listen(EventId.BattleSettingsSubmited, Restart);
        this.Listen(EventId.OnLanguageChange, Restart);
        Restart();
    }

    static IEnumerator Check()
    {
        if (GameManager.CurrentMap == GameManager.MapId.LoadingScene)
            yield break;
        while (!Localizer.Loaded)
            yield return null;
        // The old managers go before the voice setting is read, so switching the voice off leaves
        // none behind.
        foreach (var manager in Stage.FindAll<VoiceManager>())
            manager.SceneObject.Destroy();
        yield return Resources.ReleaseUnused();
        yield return Wait.EndOfFrame;

        if (ProfileInfo.isVoiceDisabled || !ProfileInfo.IsVoiceDisablingAvailable)
            yield break;
        if (Resources.LoadTemplate(TemplatePath) is { } template)
            template.Instantiate();
        else
            Log.Error($"The voice manager template can't be instantiated: {TemplatePath}");
    }

    void Restart()
    {
        // Two checks running side by side could each create a manager.
        check?.Stop();
        check = StartRoutine(Check());
    }
}
