namespace Jorvat.Game.Hangar;

/// <summary>Lists a bodykit's gains, and grows a background to fit them.</summary>
public sealed class BonusStatsLabel : Component
{
    const float LineGap = 5;

    public required Label lblBonusStats;
    public Sprite? sprBackground;

    /// <summary>The background's height without any line.</summary>
    public float SlicedSpriteDefaultYLength { get; private set; }

    /// <summary>How many lines are shown.</summary>
    public int ExpandMultiplier { get; private set; }

    public float TextLineInterval => lblBonusStats.Measure("Йy").Y + LineGap;

    public void Show(IStatGainer statGainer)
    {
        var lines = statGainer.BonusLines();
        ExpandMultiplier = lines.Length;
        lblBonusStats.Text = string.Join('\n', lines);
        if (sprBackground == null)
            return;
        if (SlicedSpriteDefaultYLength == 0)
            SlicedSpriteDefaultYLength = sprBackground.Height;
        sprBackground.Size = new(
            sprBackground.Width,
            SlicedSpriteDefaultYLength + TextLineInterval * lines.Length / sprBackground.Scale.Y
        );
    }
}
