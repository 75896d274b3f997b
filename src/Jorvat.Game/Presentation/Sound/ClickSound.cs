namespace Jorvat.Game.Presentation;

/// <summary>Gives a click to every button of the scene whose handler has played nothing itself.</summary>
public sealed class ClickSound : Component
{
    public required AudioClip clip;

    bool wasClicked;

    protected override void OnEnabled() => UiInput.AnyClicked += OnClicked;

    protected override void OnDisabled() => UiInput.AnyClicked -= OnClicked;

    protected override void OnLateFrame()
    {
        var frame = Time.FrameCount;
        if (wasClicked && AudioDispatcher.LastPlainFrame != frame && BattleSoundManager.Instance?.LastFrame != frame)
            AudioDispatcher.PlayClip(clip);
        wasClicked = false;
    }

    void OnClicked(UiItem item) => wasClicked |= !item.IsBackdrop;
}
