using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>A bar of one vehicle parameter that marks how a compared value differs from the current one.</summary>
public sealed class DeltaProgressBar : ProgressBar
{
    const char ARROW_UP_CODE = '▲';
    const char ARROW_DOWN_CODE = '▼';

    /// <summary>Both marks are anchored at their right end.</summary>
    public required Sprite deltaSpritePos;
    public required Sprite deltaSpriteNeg;
    public required Label titleLabel;
    public required Label valueLabel;
    public required Label deltaLabel;
    public required Color positiveColor;
    public required Color negativeColor;
    public SceneObject? arrowSpritePos;
    public SceneObject? arrowSpriteNeg;
    public float minDeltaSpriteLength;
    public bool showDeltaSign;
    public bool addArrowSymbolToDeltaLabel = true;
    public int decimalDigits;
    public string valueSuffix = "";

    Color defaultValueLabelColor;

    public string Title
    {
        get => titleLabel.Text;
        set => titleLabel.Text = value;
    }

    public float Max
    {
        get;
        set
        {
            field = value;
            (PrimaryValue, SecondaryValue) = (Limited(PrimaryValue), Limited(SecondaryValue));
            Repaint();
        }
    }

    /// <summary>The current value, up to which the bar is filled.</summary>
    public float PrimaryValue { get; set; }

    /// <summary>The compared value, which the label shows.</summary>
    public float SecondaryValue { get; set; }

    public override void Init()
    {
        if (!isInited)
            defaultValueLabelColor = valueLabel.Color;
        base.Init();
    }

    public void Repaint()
    {
        Percentage = Share(Limited(PrimaryValue));

        // The words tell the true difference, also of a vehicle from a better group that is off this scale.
        var delta = HelpTools.Approximately(PrimaryValue, SecondaryValue) ? 0 : SecondaryValue - PrimaryValue;
        valueLabel.Text = $"{Rounded(SecondaryValue)}{valueSuffix}";
        valueLabel.Color = deltaLabel.Color =
            delta > 0 ? positiveColor
            : delta < 0 ? negativeColor
            : defaultValueLabelColor;
        deltaLabel.SceneObject.IsActive = delta != 0;
        deltaSpritePos.SceneObject.IsActive = delta > 0;
        deltaSpriteNeg.SceneObject.IsActive = delta < 0;
        arrowSpritePos?.IsActive = delta > 0;
        arrowSpriteNeg?.IsActive = delta < 0;
        if (delta == 0)
            return;

        PlaceMark(delta > 0 ? deltaSpritePos : deltaSpriteNeg);
        var arrow = addArrowSymbolToDeltaLabel ? $"{(delta > 0 ? ARROW_UP_CODE : ARROW_DOWN_CODE)}" : "";
        var sign =
            !showDeltaSign ? ""
            : delta > 0 ? "+"
            : "-";
        deltaLabel.Text = $"{arrow}  {sign}{Rounded(MathF.Abs(delta))}";
    }

    void PlaceMark(Sprite mark)
    {
        var (current, compared) = (Share(Limited(PrimaryValue)), Share(Limited(SecondaryValue)));
        var end =
            UsedFillerSprite.SceneObject.LocalPosition.X
            + leftGradientBorder
            + clearSize * MathF.Max(current, compared);
        mark.SceneObject.LocalPosition = mark.SceneObject.LocalPosition with { X = end };
        mark.Size = new(
            MathF.Max(minDeltaSpriteLength, MathF.Ceiling(clearSize * MathF.Abs(compared - current))),
            mark.Height
        );
    }

    float Limited(float value) => Maths.Clamp(value, 0, Max);

    float Share(float value) => HelpTools.Approximately(Max, 0) ? 0 : value / Max;

    /// <summary>A value in the precision of this bar's labels.</summary>
    public string Rounded(float value) => Math.Round(value, decimalDigits).ToString(GameData.cultureInfo);
}
