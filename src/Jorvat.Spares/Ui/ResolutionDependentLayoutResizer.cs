namespace Jorvat.Spares.Ui;

/// <summary>Stretches layouts downwards by as much as the screen is higher than the one they were designed for.</summary>
public sealed class ResolutionDependentLayoutResizer : Component
{
    public required UiLayout[] layoutsToResize;

    int oldScreenHeight = Maths.RoundToInt(UiCamera.NativeSize.Y);

    public void OnResolutionChanged()
    {
        var height = Maths.RoundToInt(UiCamera.VisibleSize.Y);
        Vector2 move = new(0, oldScreenHeight - height);
        oldScreenHeight = height;
        foreach (var layout in layoutsToResize)
            if (layout == null)
                Log.Error($"{this}, OnResolutionChanged, layout == null", this);
            else
                layout.Reshape(move, default);
    }

    protected override void OnCreated() => this.Listen(EventId.ResolutionChanged, OnResolutionChanged);

    protected override void OnStarted() => OnResolutionChanged();
}
