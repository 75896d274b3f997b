namespace Jorvat.Engine.Interface;

/// <summary>The sheets of the interface, from back to front. A later one covers an earlier one and takes its presses.</summary>
public enum DrawLayer
{
    /// <summary>Marks that follow things in the world, such as name plates.</summary>
    Markers,
    Hud,
    Page,

    /// <summary>Bars and drawers that stay while pages change.</summary>
    Bars,
    Dimming,
    Window,

    /// <summary>Context menus and hints.</summary>
    Popup,
    Tutorial,
    Message,
    Waiting,
}
