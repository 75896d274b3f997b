using Jorvat.Game.Backend;
using Jorvat.Game.Data;

namespace Jorvat.Game.SocialNetworks;

/// <summary>One call of a VK method. It is sent once, and then ends in either its success or <see cref="OnFailed"/>.</summary>
public abstract class BaseVKRequest
{
    const int ANDROID_API_LEVEL_WITH_LETS_ENCRYPT_SERTIFICATE_BUG = 25;

    /// <summary>Level 0 is no Android device.</summary>
    static readonly CertificateHandler? customCertificateHandler = GameData.GetSDKLevel()
        is > 0
            and <= ANDROID_API_LEVEL_WITH_LETS_ENCRYPT_SERTIFICATE_BUG
        ? new Fix_LetsEncrypt_CertificateHandler()
        : null;

    protected readonly OrderedDictionary<string, object> parameters = [];

    bool _isExecuting;

    /// <summary>Passes VK's whole answer, or why there is none.</summary>
    public event Action<string>? OnFailed;

    /// <summary>Raised after the outcome, whichever it was.</summary>
    public event Action? OnComplete;

    public static string REQUEST_URL => $"{VKSettings.Site}/method/";

    public abstract string Method { get; }

    /// <summary>Sends the request, for a routine to wait on.</summary>
    public YieldRequest Yield => new(this);

    /// <exception cref="InvalidOperationException">Nobody is logged in.</exception>
    public virtual void Execute()
    {
        var token = VK.Token ?? throw new InvalidOperationException("Can't send request without AccessToken!");
        var form = new RequestForm();
        foreach (var (name, value) in parameters)
            form.Add(name, value);
        var call = EngineWebRequestWrapper.PostRequest(
            $"{REQUEST_URL}{Method}?access_token={token.AccessToken}&v={VKSettings.APIVersion}",
            form
        );
        call.TimeLimit = PracticeNetwork.TimeLimit;
        Send(call);
    }

    protected static string GetEnumerationString<T>(IEnumerable<T> array) => string.Join(',', array);

    /// <summary>Reads an answer without acting on it, and returns what announces the outcome.</summary>
    /// <exception cref="FormatException">The answer cannot be read.</exception>
    protected virtual Action ParseResponse(string response) =>
        VKJson.Object(Json.Parse(response)).TryGetValue("response", out var result)
            ? Accept(result)
            : () => Fail(response);

    /// <summary>The same for the member "response" of a successful answer.</summary>
    protected abstract Action Accept(object? result);

    protected void Fail(string failure) => OnFailed?.Invoke(failure);

    protected void SetList<T>(string name, IEnumerable<T> values) => SetText(name, GetEnumerationString(values));

    /// <summary>An empty text is not sent.</summary>
    protected void SetText(string name, string? text)
    {
        if (!string.IsNullOrEmpty(text))
            parameters[name] = text;
    }

    protected void Send(WebCall call)
    {
        PrepareAndroidRequest(call);
        _isExecuting = true;
        RoutineHelper.Start(Transfer(call));
    }

    static void PrepareAndroidRequest(WebCall call) => call.CertificateHandler = customCertificateHandler;

    IEnumerator Transfer(WebCall call)
    {
        yield return call.Send();
        Log.Guard(OutcomeOf(call));
        OnComplete?.Invoke();
        _isExecuting = false;
    }

    Action OutcomeOf(WebCall call)
    {
        if (call.Error is { } error)
            return Broken(error);
        try
        {
            return ParseResponse(call.Text);
        }
        catch (FormatException unreadable)
        {
            return Broken($"[{GetType().Name}] Unreadable answer. {unreadable.Message}");
        }
    }

    Action Broken(string reason)
    {
        Log.Error(reason);
        return () => Fail(reason);
    }

    /// <summary>Starts a request and is done when that is. One that its own checks refuse is done at once.</summary>
    public sealed class YieldRequest : IWaitable
    {
        public YieldRequest(BaseVKRequest request)
        {
            Request = request;
            request.OnComplete += () => IsDone = true;
            request.Execute();
            IsDone = !request._isExecuting;
        }

        public BaseVKRequest Request { get; }
        public bool IsDone { get; private set; }
    }
}
