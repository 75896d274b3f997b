using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Rendering;

/// <summary>Reports when a renderer enters or leaves the camera's view.</summary>
sealed class VisibilityWatcher : Component
{
    bool wasVisible;

    public required Renderer Watched { get; init; }
    public required Action<bool> Changed { get; init; }

    protected override void OnLateFrame()
    {
        if (Watched.IsVisible != wasVisible)
            Changed(wasVisible = !wasVisible);
    }
}
