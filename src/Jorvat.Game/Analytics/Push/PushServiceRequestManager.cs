/*
 * Builds JSON requests for the push service and posts them to the configured host. The public
 * routines prepare a body and end in Post, which sends it, waits, logs the answer and the error
 * with the API token masked, and then hands the finished call to an optional handler. They are
 * routines, so nothing is sent until one is run.
 */
using System.Text;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Jorvat.Game.Analytics;

/// <summary>The client of the push service's JSON API. It calls nobody unless the client settings name a host.</summary>
public sealed class PushServiceRequestManager : Component
{
    public const string LastAnswerKey = "prevPushServiceResponse";

    const string ContentType = "text/json; charset=utf-8";

    public static PushServiceRequestManager? Instance => Sole<PushServiceRequestManager>.Instance;

    /// <summary>A call that sets the tags has succeeded in this run.</summary>
    public static bool TagsSetWP8 { get; private set; }

    /// <summary>Lets the service aim its messages by player, level and region.</summary>
    public IEnumerator SetTags(string hwid)
    {
        // This body names the application and the device, but unlike those of the message calls it
        // carries no API token.
        var body = Body(
            new()
            {
                ["application"] = GameData.pushServiceAppCode,
                ["hwid"] = hwid,
                ["tags"] = new Fields
                {
                    ["playerId"] = $"{ProfileInfo.profileId}",
                    ["playerLevel"] = ProfileInfo.Level,
                    ["region"] = $"{Manager.Instance.Region}",
                },
            }
        );
        Log.Info($"Setting tags for {GameData.pushServiceAppCode}, {hwid}");
        Log.Info($"Tags: {body}");
        yield return SetTagsApiRequest(body);
    }

    /// <summary>
    /// The |= keeps an earlier success: a later call that fails does not turn the flag back to
    /// false.
    /// </summary>
    public IEnumerator SetTagsApiRequest(string json) =>
        Post("setTags", json, call => TagsSetWP8 |= string.IsNullOrEmpty(call.Error));

    public IEnumerator CreateMessage(List<object?> notifications)
    {
        Log.Info("Creating a push message");
        yield return CreateMessageApiRequest(
            Body(
                new()
                {
                    ["application"] = GameData.pushServiceAppCode,
                    ["auth"] = GameData.pushServiceApiToken,
                    ["notifications"] = notifications,
                }
            )
        );
    }

    public static IEnumerator CreateMessageApiRequest(string json) =>
        Post(
            "createMessage",
            json,
            call =>
            {
                // Each answer replaces the one before it under the same key, and the log shows
                // what the store gives back.
                SettingsStore.SetText(LastAnswerKey, call.Text);
                LogAnswer(SettingsStore.GetText(LastAnswerKey));
            }
        );

    public IEnumerator DeleteMessageApiRequest(string message)
    {
        Log.Info($"Deleting the push message {message}");
        yield return Post(
            "deleteMessage",
            Body(new() { ["auth"] = GameData.pushServiceApiToken, ["message"] = message })
        );
    }

    protected override void OnCreated() => Sole<PushServiceRequestManager>.Instance = this;

    /// <summary>
    /// Each call's fields go inside one outer object, as in {"request": {"application": ...}}.
    /// </summary>
    static string Body(Fields request) => Json.Write(new Fields { ["request"] = request });

    static IEnumerator Post(string method, string json, Action<WebCall>? answered = null)
    {
        // With a null or empty host the routine ends here, so the handler does not run and
        // TagsSetWP8 keeps its value.
        if (ClientSettings.Current.PushServiceHost is not { Length: > 0 } host)
            yield break;
        // Disposed when the routine ends, so a handler must take what it needs from the call
        // before returning.
        using var call = WebCall.Post($"https://{host}/json/1.3/{method}", Encoding.UTF8.GetBytes(json), ContentType);
        // No time limit applies, so the wait below lasts until the call itself reports that it is
        // done.
        call.TimeLimit = float.PositiveInfinity;
        call.Send();
        yield return Wait.Until(() => call.IsDone);
        LogAnswer(call.Text);
        // A call without an error may have null here, and LogAnswer needs a string to search for
        // the token.
        LogAnswer(call.Error ?? "");
        answered?.Invoke(call);
    }

    /// <summary>An answer may quote its request, and with it the API token.</summary>
    static void LogAnswer(string text) =>
        Log.Info(GameData.pushServiceApiToken is { Length: > 0 } token ? text.Replace(token, Secrets.Hidden) : text);
}
