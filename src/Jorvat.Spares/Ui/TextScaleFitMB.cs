namespace Jorvat.Spares.Ui;

/// <summary>Keeps a label on one line and scales it down until it fits the width of its frame.</summary>
public sealed class TextScaleFitMB : Component
{
    public required Label textMesh;

    float _idealSize;

    public void FitText()
    {
        textMesh.Scale = Vector2.One;
        var width = textMesh.Measure(textMesh.Text).X;
        if (_idealSize > 0 && width > _idealSize)
            textMesh.Scale = new(_idealSize / width);
    }

    protected override void OnCreated()
    {
        _idealSize = textMesh.Frame.X;
        textMesh.Frame = default;
        textMesh.Wraps = false;
    }

    protected override void OnStarted() => FitText();

    protected override void OnEnabled() => Dispatcher.Subscribe(EventId.OnLanguageChange, OnLanguageChange);

    protected override void OnDisabled() => Dispatcher.Unsubscribe(EventId.OnLanguageChange, OnLanguageChange);

    void OnLanguageChange(EventId id, EventInfo? info) => FitText();
}
