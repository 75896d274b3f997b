/*
 * Keeps a count and, when it changes, updates the label and switches the whole badge on or off.
 */
namespace Jorvat.Game.Ui;

/// <summary>A badge with a count. It hides at zero and shows "!" for -1.</summary>
public class NumericIndicator : Component
{
    public const int Attention = -1;

    public required Label lblValue;
    public int value;

    public virtual int Value
    {
        get => value;
        set
        {
            if (this.value == value)
                return;
            this.value = value;
            var shown = value is > 0 or Attention;
            if (shown)
                lblValue.Text = value == Attention ? "!" : $"{value}";
            SceneObject.IsActive = shown;
        }
    }

    protected override void OnCreated()
    {
        // The setter ignores an unchanged value, so a badge that starts at zero has to be hidden
        // here.
        if (value == 0)
        {
            SceneObject.IsActive = false;
            lblValue.Text = "0";
        }
    }
}
