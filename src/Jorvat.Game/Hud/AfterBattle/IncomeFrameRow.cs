/*
 * Fills one row from its income data, and hides the explanation when there is none.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>One kind of income, counting up to its amount.</summary>
public sealed class IncomeFrameRow : Component
{
    public required Sprite sprite;
    public required Label incomeValue;
    public required Label explanation;

    public void Init(AfterBattleIncomeFrame.Data data)
    {
        // The minimum step keeps small amounts moving: 45 climbs by one per step and then holds at
        // 45.
        CountUp.Start(incomeValue, data.Value, minStep: 1);
        if (!string.IsNullOrEmpty(data.SpriteName))
            sprite.SpriteName = data.SpriteName;
        explanation.SceneObject.IsActive = !string.IsNullOrEmpty(data.Explanation);
        if (explanation.SceneObject.IsActive)
            explanation.Text = Localizer.GetText(data.Explanation);
    }
}
