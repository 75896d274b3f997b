using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>
/// The service of an edition that runs inside a network's own page. The player is logged in there already, so the only
/// sign of readiness is <see cref="ISocialService.LoginSucceed"/>.
/// </summary>
public abstract class PageService : NetworkService
{
    const int WindowWidth = 960;
    const int WindowHeight = 600;

    public override bool IsLoggedIn => false;
    public override bool IsInitialized => false;

    protected static CallbackPool callbackPool => CallbackPool.instance;

    /// <summary>The name by which the page answers.</summary>
    protected string ObjectName => SceneObject.Name;

    /// <summary>Only in a development build, and without the session's secrets.</summary>
    public static void LogToConsole(string text)
    {
        if (!App.IsDevelopmentBuild)
            return;
        text = Secrets.Mask(text);
        WebTools.LogToConsole(text);
        Log.Info(text);
    }

    public override void Login() { }

    public override void Logout() { }

    public override void JoinGroup(string id) { }

    public override string GetPriceStringById(string itemId) => GetPriceById(itemId)?.PriceString ?? "";

    /// <summary>Empty for a key that is missing, and for a value that is no text.</summary>
    protected static string TextIn(Dictionary<string, object?> values, string key) =>
        values.GetValueOrDefault(key) as string ?? "";

    protected static string JsonOf(params ReadOnlySpan<(string Key, object? Value)> members)
    {
        OrderedDictionary<string, object?> tree = [];
        foreach (var (key, value) in members)
            tree[key] = value;
        return Json.Write(tree);
    }

    /// <summary>The server's prices that are plain whole numbers.</summary>
    protected static IEnumerable<(string Id, SocialPrice Price)> PricesIn(SocialCurrency currency)
    {
        foreach (var (id, price) in GameData.socialPrices)
            if (JsonValues.TryConvert(price, out int amount))
                yield return (id, new(amount, currency));
    }

    protected static void ShrinkToPage() => Screen.Resize(WindowWidth, WindowHeight, fullScreen: false);

    /// <summary>The page's dialogs cannot show over a full screen.</summary>
    protected static void LeaveFullScreen()
    {
        if (Screen.IsFullScreen)
            ShrinkToPage();
    }

    protected static void OpenDialog(string function, params object?[] arguments)
    {
        LeaveFullScreen();
        WebTools.Call(function, arguments);
    }

    protected static void TellPageOfActivity(params ReadOnlySpan<(string, object?)> deeds) =>
        WebTools.Evaluate($"updateSocialActivity({JsonOf(deeds)});");

    protected static void RewardInvitation(AnalyticsEnums.Action source) =>
        InvitationReward.Claim(
            source,
            isGranted =>
            {
                if (isGranted)
                    LogToConsole(InvitationReward.LogLine);
            }
        );

    /// <summary>The callback also gets a failure, so nobody waits for ever.</summary>
    protected static void SendPicture(string path, string? uploadUrl, Texture picture, Action<Response> answered)
    {
        var request = Manager.Instance.CreateRequest(path);
        if (uploadUrl is not null)
            request.Form.Add("uploadUrl", uploadUrl);
        request.Form.Add("image", Convert.ToBase64String(picture.ToJpeg()));
        Manager.StartAsyncRequest(request, answered.Invoke, answered.Invoke);
    }

    protected override void OnCreated()
    {
        callbackPool.initialize();
        this.Listen(EventId.ServerDataReceived, PopulatePrices);
    }

    /// <summary>Each arrival of the server's options replaces the prices.</summary>
    protected abstract void PopulatePrices();

    /// <summary>Lets the page call that method by its name.</summary>
    protected void Expose(Action<string> method) => WebTools.Expose(this, method.Method.Name, method);

    protected void Expose(Action method) => WebTools.Expose(this, method.Method.Name, _ => method());
}
