namespace Jorvat.Scenes.Ui;

/// <summary>Brightens a tab's caption while the tab is selected.</summary>
public sealed class ToggleTint : Component
{
    public required Toggle Toggle { get; init; }
    public required Visual Target { get; init; }

    protected override void OnLateFrame() => Target.Color = Toggle.IsOn ? Theme.Ink : Theme.Soft;
}
