using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Backend;

/// <summary>One signed call of the backend. It is sent once; a retry is a new request.</summary>
public sealed class Request(string url, IMailRuData? gameCentre = null)
{
    public delegate void WWWResultCallback(Response response);

    Response? response;
    int askingPlayer;

    public string Url => url;

    /// <summary>The caller's fields; the common ones follow them when the request is sent.</summary>
    public RequestForm Form { get; } = new();
    public Dictionary<string, string> Headers { get; } = [];
    public WebCall? Result { get; private set; }

    /// <summary>On <see cref="Time.RealPrecise"/>.</summary>
    public double SentAt { get; private set; }

    /// <summary>It only reads, so the profile lacks nothing when its answer is lost.</summary>
    public bool IsQuery { get; init; }

    /// <summary>The player who asked is still the one who plays. Somebody else may have logged in meanwhile.</summary>
    public bool IsOwn => askingPlayer == 0 || askingPlayer == ProfileInfo.profileId;

    public static string computeRequestHash(string? key, RequestForm form) => Manager.computeHash(key + form.Body);

    /// <summary>Completes and signs the form. The call that comes back is not sent yet.</summary>
    public WebCall CreateEngineWebRequest()
    {
        askingPlayer = ProfileInfo.profileId;
        SentAt = Time.RealPrecise;
        var key = GameData.instance?.AuthenticationKey;
        if (key == null)
            Manager.dbgWarn("GameData.instance.AuthenticationKey == null");
        foreach (var (name, value) in CommonFields())
            Form.Add(name, value);
        Headers[Manager.signatureHeader] = computeRequestHash(key, Form);
        if (App.Device.Locale is { Length: > 0 } locale)
            Headers["Accept-Language"] = locale;
        if (Manager.UseDebugOutput)
            Log.Info(
                $"Request {Url}:\n{string.Join('\n', Secrets.Mask(Form.Body).Split('&').Select(Uri.UnescapeDataString))}"
            );

        Result = EngineWebRequestWrapper.PostRequest(Url, Form);
        foreach (var (name, value) in Headers)
            Result.RequestHeaders[name] = value;
        return Result;
    }

    /// <summary>Sends the request and calls one callback. The profile already holds the answer's changes by then.</summary>
    public IEnumerator Call(WWWResultCallback? success = null, WWWResultCallback? failure = null)
    {
        var startTime = Time.Real;
        yield return CreateEngineWebRequest().Send();
        Manager.dbg($"WWW wait done for {Url}, completed for {Time.Real - startTime} seconds");

        var answer = GetResponse();
        ProfileInfo.IsOutOfStep |= answer.IsUnanswered && answer.IsOwn && !IsQuery;
        if ((answer.HaveErrors ? failure : success) is { } callback)
        {
            callback(answer);
            yield break;
        }
        if (answer.HaveErrors && answer.IsOwn)
            Log.Error($"Request for {Url} failed! Error: {answer.error}");
        Manager.dbgWarn($"No callback called for {Url}");
    }

    public Response GetResponse() =>
        response ??= new Response(
            this,
            Result ?? throw new InvalidOperationException("The request has not been sent.")
        );

    OrderedDictionary<string, string> CommonFields()
    {
        var isAmazon = GameData.CurrentGame.HasFlag(Game.AmazonBuild);
        OrderedDictionary<string, string> fields = new()
        {
            ["application"] = GameData.GetBundleId(),
            ["version"] = GameData.GetBundleVersion(),
            ["device"] = ProfileInfo.AppGuid,
        };
        if (!isAmazon && GameServices.UserId is { } userId)
            fields["googlePlus"] = userId;
        foreach (var (name, value) in SocialSettings.GetSocialService().GetAuthParams())
            fields[name] = value;
        fields["platform"] = "android";
        if (gameCentre != null)
        {
            fields["mailruGCId"] = gameCentre.UserID;
            fields["mailruGCOTP"] = gameCentre.Token;
            fields["currency"] = gameCentre.Currency;
        }
        fields["market"] = isAmazon ? "amazon" : "google";
        if (Manager.SessionToken.Length > 0)
            fields["token"] = Manager.SessionToken;
        fields["requestNum"] = $"{++Manager.RequestNum}";
        return fields;
    }
}
