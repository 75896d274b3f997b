/*
 * Turns a share into the visible length of a filler sprite. The first assignment of Percentage, or
 * OnStarted, runs Init, which converts the scene's lengths to scaled ones. After that a changed
 * Percentage is clamped and handed to Refill, which hides, clips or resizes the filler, depending
 * on the share and on which sprites are set.
 */
namespace Jorvat.Game.Ui;

/// <summary>A bar whose filler is clipped, tiled or stretched to a share of its length. The filler's soft ends stay whole.</summary>
public class ProgressBar : Component, IProgressBar
{
    public Sprite? bg;
    public Sprite? fillerSliced;
    public Sprite? fillerTiled;
    public Sprite? fillerClipped;
    public float minFillerLength;

    /// <summary>The filler's full length: unscaled in the scene, scaled once the bar is initialised.</summary>
    public float fullSize;
    public float leftGradientBorder;
    public float rightGradientBorder;
    public bool isVertical;

    /// <summary>The scaled length between the soft ends.</summary>
    protected float clearSize;
    protected bool isInited;
    float percentage;

    public virtual float Percentage
    {
        get => percentage;
        set
        {
            Init();
            if (Maths.NearlyEqual(value, percentage))
                return;
            percentage = Maths.Clamp01(value);
            Refill();
        }
    }

    public float FillerWidth => UsedFillerSprite.WorldRect.Width;
    public float FillerEdge => UsedFillerSprite.SceneObject.LocalPosition.X + FillerWidth;
    public float FillerEdgeCorrected => FillerEdge - UsedFillerSprite.Scale.X * rightGradientBorder;

    public Color BarColor
    {
        set => UsedFillerSprite.Color = value;
    }

    public string? BarSprite
    {
        set => UsedFillerSprite.SpriteName = value;
    }

    public Color BGColor
    {
        set => bg?.Color = value;
    }

    protected Sprite UsedFillerSprite =>
        fillerTiled
        ?? fillerClipped
        ?? fillerSliced
        ?? throw new InvalidOperationException($"'{SceneObject.Path}' has no filler.");

    public virtual void Init()
    {
        if (isInited)
            return;
        // The field is multiplied in place, so a second run would scale it twice; isInited
        // prevents that. With a fullSize of 200, a scale of 0.5 and borders of 10 each, fullSize
        // becomes 100 and clearSize 100 - 0.5 * 20 = 90.
        fullSize *= UsedFillerSprite.Scale.X;
        clearSize = fullSize - UsedFillerSprite.Scale.X * (leftGradientBorder + rightGradientBorder);
        Refill();
        isInited = true;
    }

    protected override void OnStarted() => Init();

    void Refill()
    {
        var filler = UsedFillerSprite;
        filler.SceneObject.IsActive = percentage >= 1e-6f;
        if (!filler.SceneObject.IsActive)
            return;
        if (fillerClipped is { Clip: var clip })
        {
            fillerClipped.Clip = isVertical ? clip with { Height = percentage } : clip with { Width = percentage };
            return;
        }
        // Size is unscaled, so the scaled length is divided by the scale again and the borders are
        // added whole. With the numbers from Init, a share of 0.5 gives 0.5 * 90 / 0.5 + 20 = 110,
        // and a share of 1 gives the full 200.
        var length = MathF.Max(
            percentage * clearSize / filler.Scale.X + leftGradientBorder + rightGradientBorder,
            minFillerLength
        );
        var stretched = fillerSliced ?? filler;
        stretched.Size = isVertical ? new(stretched.Width, length) : new(length, stretched.Height);
    }
}
