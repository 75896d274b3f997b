/*
 * Adds static calls to OdnoklassnikiWebplayerAPI, each of which passes a function's name and its
 * arguments to the hosting page through WebTools.Call. They return nothing, so a caller learns no
 * outcome from them, not even from JSgetPageInfo.
 */
using Jorvat.Game.Platform;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Spares.SocialNetworks;

/// <summary>Further calls to the page on OK.</summary>
public static class OdnoklassnikiWebplayerAPIExtensions
{
    /// <summary>
    /// The receiver has no name, so the members belong to the type itself and are called as
    /// OdnoklassnikiWebplayerAPI.JSscrollToTop().
    /// </summary>
    extension(OdnoklassnikiWebplayerAPI)
    {
        public static void JSgetPageInfo() => WebTools.Call("FAPI.UI.getPageInfo");

        public static void JSscrollToTop() => WebTools.Call("FAPI.UI.scrollToTop");

        public static void JSsetWindowSize(int width, int height) =>
            WebTools.Call("FAPI.UI.setWindowSize", width, height);

        public static void JSshowInvite(string text, string parameters, string selected_uids) =>
            WebTools.Call("FAPI.UI.showInvite", text, parameters, selected_uids);

        public static void JSshowNotification(string text, string parameters, string selected_uids) =>
            WebTools.Call("FAPI.UI.showNotification", text, parameters, selected_uids);

        public static void GetUrlVars() => WebTools.Call("getUrlVars");

        // Attachment and links must already be JSON text; they go to the page as plain strings.
        public static void Publish(string description, string message, string JSONAttachment, string JSONActionLinks) =>
            WebTools.Call("publish", description, message, JSONAttachment, JSONActionLinks);
    }
}
