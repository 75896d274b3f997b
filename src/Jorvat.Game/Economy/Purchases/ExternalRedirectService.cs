/*
 * Decides from the loaded options whether purchases go to the account page on the web, and opens
 * that page for an item. It subscribes to the options on construction and holds the last valid
 * state until Dispose ends the subscription.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>Sends every purchase to the player's account page on the web, when the backend asks for that.</summary>
public sealed class ExternalRedirectService : IDisposable
{
    /// <summary>
    /// The numbers are those of the options: Recommended is 0 and Force is 1.
    /// </summary>
    public enum State
    {
        Disable = -1,
        Recommended,
        Force,
    }

    readonly IWebPageManager webPages;
    State state = State.Disable;

    public ExternalRedirectService(IWebPageManager webPages)
    {
        this.webPages = webPages;
        GameData.OnOptionsLoad += ParseOptions;
    }

    /// <summary>
    /// Recommended does not redirect; Force does.
    /// </summary>
    public bool NeedToRedirectToPersonalAccountShop => state == State.Force;

    public void RedirectToAccountShop(string itemID) =>
        webPages.OpenPageWithParams(PageRoute.Payment, ("type", "purchase"), ("itemId", itemID));

    public void ParseOptions(Dictionary<string, object?> options)
    {
        var wanted = 0;
        // A missing or unreadable option leaves the state as it was.
        if (!options.ContainsKey("RedirectProfile") || !options.Extract("RedirectProfile", ref wanted))
            return;
        // A number outside the enum, such as 2, is logged and also leaves the state unchanged.
        if (Enum.IsDefined((State)wanted))
            state = (State)wanted;
        else
            Log.Error("Invalid redirect profile value");
    }

    public void Dispose() => GameData.OnOptionsLoad -= ParseOptions;
}
