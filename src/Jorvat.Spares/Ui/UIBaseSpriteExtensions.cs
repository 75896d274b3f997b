namespace Jorvat.Spares.Ui;

/// <summary>Fades sprites and labels.</summary>
public static class UIBaseSpriteExtensions
{
    public static void SetAlpha(this Visual visual, float alpha) => visual.Alpha = alpha;
}
