/*
 * Writes the mode's name to the label whenever it is enabled and, early in the battle, starts a
 * routine that adds the hint and later takes it off; the tutorial shows no caption.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>Names the battle's mode, and in its first seconds also says how it is won.</summary>
public sealed class ModeCaption : Component
{
    const float HintSeconds = 10;

    public required Label label;

    static string Mode => Localizer.GetText(GameData.GameModeLocalizationKey);

    protected override void OnCreated() => SceneObject.IsActive = !ProfileInfo.IsBattleTutorial;

    protected override void OnEnabled()
    {
        label.Text = Mode;
        if (BattleController.TimeInBattleEngine < HintSeconds)
            StartRoutine(Hint());
    }

    IEnumerator Hint()
    {
        label.Text = $"{Mode} · {Localizer.GetText($"{GameData.GameModeLocalizationKey}Hint")}";
        // Counted from enabling: shown at second 9, the hint stays until 19.
        yield return Wait.Seconds(HintSeconds);
        label.Text = Mode;
    }
}
