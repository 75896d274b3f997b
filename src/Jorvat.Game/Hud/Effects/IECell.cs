using Jorvat.Game.Tools;

namespace Jorvat.Game.Hud;

/// <summary>One icon of the effects strip, with the seconds left of an effect or the count of an item.</summary>
public sealed class IECell : Component
{
    public enum IEIcon
    {
        None,
        Bonus_Attack,
        Bonus_ROF,
        Boost,
        Landmine,
        Missile,
    }

    public required Sprite sprite;
    public required Label timerTextMesh;
    public required Label countTextMesh;
    public Notifier.BonusData[] bonusesData = [];

    public bool IsEffect
    {
        get;
        set
        {
            field = value;
            SetKind();
        }
    }

    public int Timer
    {
        get;
        set => field = Show(timerTextMesh, field, value);
    }

    public int Count
    {
        get;
        set => field = Show(countTextMesh, field, value);
    }

    public string IconName
    {
        set
        {
            var icon =
                bonusesData.LastOrDefault(record => record.name == value) ?? new() { sprite = $"{value}_square" };
            sprite.SpriteName = icon.sprite;
            sprite.Scale = icon.spriteScale;
            HideAdditionalBonusObjects();
            MiscTools.SetObjectsActivity(icon.objectsToActivate, true);
        }
    }

    public void SetKind()
    {
        timerTextMesh.SceneObject.IsActive = IsEffect;
        countTextMesh.SceneObject.IsActive = !IsEffect;
    }

    public void HideAdditionalBonusObjects() =>
        MiscTools.SetObjectsActivity(bonusesData.SelectMany(record => record.objectsToActivate), false);

    protected override void OnCreated() => SetKind();

    // The timer is set in every frame, so the text is made only for a new number.
    static int Show(Label label, int shown, int number)
    {
        number = Math.Max(number, 0);
        if (number != shown || label.Text.Length == 0)
            label.Text = $"{number}";
        return number;
    }
}
