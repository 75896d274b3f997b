/*
 * Wraps functions of OK's page and registers the methods by which it answers. CallApiMethod tells
 * the page which object and method to answer to, while the virtual callbacks only log unless a
 * subclass overrides them. OnCreated makes them callable by name, so a subclass that overrides it
 * must call the base method.
 */
using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The functions of OK's page script, and the methods by which it answers.</summary>
public abstract class OdnoklassnikiWebplayerAPI : PageService
{
    public static string StringDictionaryToJSON(Dictionary<string, string> parameters) => Json.Write(parameters);

    public static void CallApiMethod(Dictionary<string, string> parameters, string game_object, string callback) =>
        WebTools.Call("OKAPIWrapper.engine_api_call", StringDictionaryToJSON(parameters), game_object, callback);

    public static void JSshowPermissions(params string[] permissions) =>
        WebTools.Call("FAPI.UI.showPermissions", Json.Write(permissions));

    public virtual void APIMethodCallback(string param) => LogToConsole(param);

    public virtual void JSMethodCallback(string param) => LogToConsole(param);

    public virtual void GetUrlVarsCallback(string param) => LogToConsole(param);

    public virtual void PublishCallback(string param) => LogToConsole(param);

    protected override void OnCreated()
    {
        base.OnCreated();
        // A delegate made from a virtual method calls the override, so Odnoklassniki need not
        // expose its own versions again.
        Expose(APIMethodCallback);
        Expose(JSMethodCallback);
        Expose(GetUrlVarsCallback);
        Expose(PublishCallback);
    }
}
