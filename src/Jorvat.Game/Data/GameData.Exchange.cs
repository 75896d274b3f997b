/*
 * Runs the start-up exchange as a routine: wait for the texts, load the profile, request the
 * options, then store the answer in ProfileInfo, Manager and the static fields. A network failure
 * leads to a question and another attempt; any other answer ends the loop. TakeOptionsAnswer
 * decides the outcome: a critical error, a demanded update, or a set clock followed by the
 * ServerDataReceived event. Listeners of that event can therefore rely on the session, options and
 * clock being in place.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Data;

// The start-up exchange: asks the backend for the time, the session and the options.
public sealed partial class GameData
{
    const float OptionsTimeLimit = 10;
    public const string ServerDataErrorText = "Server data error";

    Routine? exchange;
    /// <summary>
    /// Written by the message box's callback and polled by AskToRetry.
    /// </summary>
    MessageBox.Answer userAnswer;

    /// <summary>The exchange is over: the options are loaded, or the backend demands an update of the game.</summary>
    public static bool ServerDataReceived { get; private set; }

    void StartInit(EventId id, EventInfo? info)
    {
        // An event that arrives during an exchange is ignored; one that arrives later starts a new
        // exchange and withdraws ServerDataReceived until it succeeds.
        if (exchange is { IsRunning: true })
            return;
        ServerDataReceived = false;
        exchange = StartRoutine(ReceiveServerData());
        SceneObject.GetOrAdd<EventAnalyticsWrapper>();
    }

    IEnumerator ReceiveServerData()
    {
        // The error messages and the retry question come from Localizer, so its texts must be
        // there before anything can fail.
        yield return Wait.Until(() => Localizer.Loaded);
        yield return ProfileInfo.Load();
        // Each turn builds a new request. Null means that it could not be sent and the player has
        // already been told, so the routine ends.
        while (SendOptionsRequest() is { } request)
        {
            yield return request.Result;
            var response = request.GetResponse();
            if (!response.IsNetworkError)
            {
                TakeOptionsAnswer(response);
                yield break;
            }
            Log.Warning(response.error);
            yield return AskToRetry();
        }
    }

    /// <summary>
    /// Kept apart from the routine because an iterator may not yield inside a try block that has a
    /// catch.
    /// </summary>
    static Request? SendOptionsRequest()
    {
        try
        {
            var request = Manager.Instance.CreateRequest("/options/load");
            request.Form.Add("SystemInfo", CollectSystemInfo().ToJsonString());
            var call = request.CreateEngineWebRequest();
            call.TimeLimit = OptionsTimeLimit;
            call.Send();
            return request;
        }
        catch (Exception e)
        {
            Log.Unhandled(e);
            CriticalError(Localizer.GetText("NTPConnectionError"));
            return null;
        }
    }

    IEnumerator AskToRetry()
    {
        // Must be reset before the box is shown, or the answer to an earlier question would end
        // the wait at once.
        userAnswer = MessageBox.Answer.Uncertain;
        MessageBox.Show(
            MessageBox.Type.Question,
            Localizer.GetText("RetryConnectQuestion"),
            answer => userAnswer = answer
        );
        while (userAnswer == MessageBox.Answer.Uncertain)
            yield return Wait.Seconds(0.3f);
        // Any other answer returns to the loop in ReceiveServerData, which sends the request
        // again.
        if (userAnswer == MessageBox.Answer.No)
            QuitGame();
    }

    /// <summary>
    /// The order matters: an error answer is not parsed, and a demanded update is accepted before
    /// the clock is touched. In that case the flag is set but no event is sent. InitTime reports
    /// its own error, so its failure needs no branch here.
    /// </summary>
    void TakeOptionsAnswer(Response response)
    {
        if (response.HaveErrors)
            CriticalError(FailureText(response));
        else if (!TryReadAnswer(response))
            CriticalError(ServerDataErrorText);
        else if (ProfileInfo.ImportantUpdate)
            ServerDataReceived = true;
        else if (InitTime())
        {
            ServerDataReceived = true;
            Dispatcher.Send(EventId.ServerDataReceived);
        }
    }

    /// <summary>
    /// The first match wins, so a maintenance message prevails over the status code that came with
    /// it.
    /// </summary>
    static string FailureText(Response response) =>
        response switch
        {
            { MaintenanceMessage: { } message } => message,
            { HttpStatusCode: 502 or 503 } => Localizer.GetText("ServerUnavailable"),
            { ServerError: Error.PLAYER_BANNED } => Localizer.GetText("lblBannedMsg"),
            _ => Localizer.GetText("NTPConnectionError"),
        };

    /// <summary>
    /// A complaint and an exception both end as false, and the caller shows one message for either;
    /// the details go to the log, with the text masked.
    /// </summary>
    static bool TryReadAnswer(Response response)
    {
        try
        {
            if (ReadAnswer(response.Prefs) is not { } complaint)
                return true;
            Log.Error($"{complaint}, options: {Secrets.Mask(response.text)}");
        }
        catch (Exception e)
        {
            Manager.ReportException("GameData.ReceiveServerData", e);
            Log.Unhandled(e);
        }
        return false;
    }

    /// <returns>What is wrong with the answer; null when nothing is.</returns>
    static string? ReadAnswer(JsonPrefs answer)
    {
        if (!answer.Contains("version"))
            return Missing("Version");
        // An empty version and "0" both mean that none is known, and are stored as null.
        ProfileInfo.Version = answer.ValueString("version/version") is var version and not ("" or "0") ? version : null;
        ProfileInfo.ImportantUpdate = answer.ValueInt("version/important") == 1;
        ProfileInfo.MarketURL = answer.ValueString("version/market");
        // An update answer is complete with its version section alone; time, session and options
        // are not required.
        if (ProfileInfo.ImportantUpdate)
            return null;

        if (!answer.Contains("time"))
            return Missing("time");
        // Has to precede InitTime, which derives the game time stamp from ServerTime.
        SetServerTime(answer.ValueLong("time"));

        if (!answer.Contains("location"))
            return Missing("location");
        ProfileInfo.CountryCode = answer.ValueString("location/country_code").ToLowerInvariant();

        if (!answer.Contains("playerId"))
            return Missing("playerId");
        ProfileInfo.profileId = answer.ValueInt("playerId");
        ProfileInfo.SetPlayerPrivilege(answer.ValueInt("playerPrivilege"));
        Manager.SessionToken = answer.ValueString("token");

        if (!answer.Contains("options"))
            return Missing("options");
        // By now the time, country, player and token are stored, and a failure here does not roll
        // them back.
        return LoadServerOptions(answer.Section("options")) ? null : "'options' load error";

        static string Missing(string key) => $"'{key}' key in loaded options not found";
    }
}
