using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The functions of OK's page script, and the methods by which it answers.</summary>
public abstract class OdnoklassnikiWebplayerAPI : PageService
{
    public static string StringDictionaryToJSON(Dictionary<string, string> parameters) => Json.Write(parameters);

    public static void CallApiMethod(Dictionary<string, string> parameters, string game_object, string callback) =>
        WebTools.Call("OKAPIWrapper.engine_api_call", StringDictionaryToJSON(parameters), game_object, callback);

    public static void JSgetPageInfo() => WebTools.Call("FAPI.UI.getPageInfo");

    public static void JSscrollToTop() => WebTools.Call("FAPI.UI.scrollToTop");

    public static void JSsetWindowSize(int width, int height) => WebTools.Call("FAPI.UI.setWindowSize", width, height);

    public static void JSshowInvite(string text, string parameters, string selected_uids) =>
        WebTools.Call("FAPI.UI.showInvite", text, parameters, selected_uids);

    public static void JSshowNotification(string text, string parameters, string selected_uids) =>
        WebTools.Call("FAPI.UI.showNotification", text, parameters, selected_uids);

    public static void JSshowPermissions(params string[] permissions) =>
        WebTools.Call("FAPI.UI.showPermissions", Json.Write(permissions));

    public static void GetUrlVars() => WebTools.Call("getUrlVars");

    public static void Publish(string description, string message, string JSONAttachment, string JSONActionLinks) =>
        WebTools.Call("publish", description, message, JSONAttachment, JSONActionLinks);

    public virtual void APIMethodCallback(string param) => LogToConsole(param);

    public virtual void JSMethodCallback(string param) => LogToConsole(param);

    public virtual void GetUrlVarsCallback(string param) => LogToConsole(param);

    public virtual void PublishCallback(string param) => LogToConsole(param);

    protected override void OnCreated()
    {
        base.OnCreated();
        Expose(APIMethodCallback);
        Expose(JSMethodCallback);
        Expose(GetUrlVarsCallback);
        Expose(PublishCallback);
    }
}
