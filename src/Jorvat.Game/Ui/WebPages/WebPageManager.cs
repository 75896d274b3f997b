// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.WebPages;

/// <summary>Opens the backend's pages in the browser.</summary>
public sealed class WebPageManager : Component;
