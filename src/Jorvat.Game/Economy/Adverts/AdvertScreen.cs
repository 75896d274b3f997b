using Jorvat.Game.Controls;

namespace Jorvat.Game.Economy;

/// <summary>Stands on a running advert, which takes the Back key from whatever lies under it.</summary>
public sealed class AdvertScreen : Component
{
    public required Action close;

    public static bool IsShown { get; private set; }

    protected override void OnEnabled() => IsShown = true;

    protected override void OnDisabled() => IsShown = false;

    // Late, so that the hangar still finds the advert running and leaves this press alone.
    protected override void OnLateFrame()
    {
        if (Input.GetButtonDown(ActionNames.Back))
            close();
    }
}
