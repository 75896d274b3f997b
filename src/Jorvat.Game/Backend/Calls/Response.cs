/*
 * Turns a finished web call into a verdict for the caller: success, a refusal by the backend, or a
 * failure with a reason. All the work happens in the constructor, which Request.GetResponse runs
 * and whose result it keeps. The checks run in a fixed order (same player, transport, signature,
 * JSON, status), and the first that fails ends the chain. A zero status then goes to TakeRefusal,
 * and another value to TakeSuccess, which updates the device id, the clock and the profile before
 * Request.Call invokes a callback.
 */
using System.Globalization;
using System.Text.Json;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Backend;

/// <summary>The backend's answer to one request: verified, decoded and applied while it is built.</summary>
public sealed class Response
{
    const int ServiceUnavailable = 503;

    readonly Request request;
    readonly WebCall call;

    /// <summary>
    /// The order matters: the later steps read text, and TakeTransportError needs the HTTP status
    /// code. The check of the player comes before the rest, so an answer for somebody who has left
    /// cannot touch the present player's profile or clock.
    /// </summary>
    internal Response(Request request, WebCall call)
    {
        this.request = request;
        this.call = call;
        text = call.Text;
        ReadHttpStatus();
        // Sent for failed calls too, and before the verdict is known, so listeners learn just that
        // a call has ended.
        Dispatcher.Send(EventId.ServerResponse, new EventInfo_SimpleEvent());
        IsOwn = request.IsOwn;
        if (!IsOwn)
            Fail("The answer is for a player who has left.");
        else if (!string.IsNullOrEmpty(call.Error))
            TakeTransportError(call.Error);
        else if (CheckSignature() && Decode() && ReadStatus())
        {
            if (status == 0)
                TakeRefusal();
            else
                TakeSuccess();
        }
    }

    /// <summary>
    /// Starts as true and is cleared in TakeSuccess alone, so a check that stops early need not set
    /// it.
    /// </summary>
    public bool HaveErrors { get; private set; } = true;

    /// <summary>There was no HTTP answer at all.</summary>
    public bool IsNetworkError => HaveErrors && call.IsNetworkError;

    /// <inheritdoc cref="Request.IsOwn"/>
    public bool IsOwn { get; }

    /// <summary>Nothing that can be read came back, so the call may have taken effect all the same.</summary>
    public bool IsUnanswered => HaveErrors && (status != 0 || ServerError == Error.INTERNAL_SERVER_ERROR);

    /// <summary>The backend's code; <see cref="Error.INTERNAL_SERVER_ERROR"/> also for every local failure.</summary>
    public Error ServerError { get; private set; }
    public string error { get; private set; } = "";
    /// <summary>
    /// Stays at -1 until ReadStatus has converted the backend's value. IsUnanswered relies on this:
    /// -1 with an error means that no readable verdict came, while 0 is a refusal that did arrive.
    /// </summary>
    public long status { get; private set; } = -1;
    public string text { get; }
    public int HttpStatusCode { get; private set; }
    public string HttpStatusMessage { get; private set; } = "";

    /// <summary>What a backend that is down for maintenance has to tell the player.</summary>
    public string? MaintenanceMessage { get; private set; }
    public IReadOnlyDictionary<string, string> Headers => call.ResponseHeaders;

    /// <summary>The decoded answer; empty when it did not pass the checks.</summary>
    public Dictionary<string, object?> Data { get; private set; } = [];
    /// <summary>
    /// Built on first use around the Data of that moment. Decode replaces Data with another
    /// dictionary, so a read before Decode would keep the empty one.
    /// </summary>
    public JsonPrefs Prefs => field ??= new JsonPrefs(Data);

    void ReadHttpStatus()
    {
        // A line such as "HTTP/1.1 404 Not Found" splits into three parts and gives 404 and "Not
        // Found". With fewer parts, as in "HTTP/2 200" or when there is no line, the code comes
        // from the call and the message stays empty.
        var line = Headers.GetValueOrDefault("STATUS") ?? Headers.GetValueOrDefault("NULL") ?? "";
        if (line.Split(' ', 3) is not [_, var number, var message])
            HttpStatusCode = call.StatusCode;
        else if (int.TryParse(number, out var code))
        {
            HttpStatusCode = code;
            HttpStatusMessage = message;
        }
        else
            Log.Error($"Can't parse HTTP status code: '{number}' is not a number");
    }

    void TakeTransportError(string transportError)
    {
        error = transportError;
        ServerError = Error.INTERNAL_SERVER_ERROR;
        DT.LogWarning("Request '{0}' error: {1}", request.Url, error);
        // Any other transport error keeps INTERNAL_SERVER_ERROR. Only a 503 is searched for a
        // maintenance notice.
        if (HttpStatusCode != ServiceUnavailable)
            return;
        // The defaults of -1 make a missing field fail its test, so a notice needs status 0, a
        // positive error and a message. The values stay local: the status property remains -1, and
        // IsUnanswered is therefore true during maintenance as well.
        var body = new JsonPrefs(Json.Parse(text));
        if (
            body.ValueInt("status", -1) == 0
            && body.ValueInt("error", -1) is > 0 and var code
            && body.ValueString("message") is { Length: > 0 } message
        )
        {
            ServerError = (Error)code;
            MaintenanceMessage = message;
            Log.Error(message);
        }
    }

    /// <summary>
    /// The expected hash covers the key, the signature that the request was sent with, and the
    /// body. Including the request's signature binds the answer to that one request, so an answer
    /// to a different one does not match.
    /// </summary>
    bool CheckSignature()
    {
        if (!Headers.TryGetValue(Manager.signatureHeader, out var received))
            return Fail($"Request doesn't contain header '{Manager.signatureHeader}'");
        if (
            received
            == Manager.computeHash(
                GameData.instance?.AuthenticationKey + request.Headers[Manager.signatureHeader] + text
            )
        )
            return true;
        // The signatures stay out of the log: the computed one would make this very answer pass.
        Manager.dbg($"Response body: {text}");
        return Fail("Wrong check answer signature. May be HACK!");
    }

    bool Decode()
    {
        if (Json.ParseObject(text) is { } data)
        {
            Data = data;
            return true;
        }
        // ParseObject gives no reason for a null, so the text is parsed a second time just to word
        // the log: either it is valid JSON but no usable object, such as "[]", or the exception
        // tells what is wrong.
        try
        {
            JsonDocument.Parse(text).Dispose();
            return Fail($"JSON parse result is NULL, text: {Secrets.Mask(text)}");
        }
        catch (JsonException e)
        {
            return Fail($"JSON parse error: {e.Message}, text: {Secrets.Mask(text)}");
        }
    }

    bool ReadStatus()
    {
        if (!Data.TryGetValue("status", out var value))
            return Fail("JSON result doesn't contain key 'status'");
        try
        {
            // Convert accepts more than numbers: the text "1" gives 1, and a JSON null gives 0,
            // which counts as a refusal. A failed conversion leaves status at -1.
            status = Convert.ToInt64(value, CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
        {
            Log.Error($"Can't convert 'status' value to int64 value, error: {e.Message}");
            ServerError = Error.INTERNAL_SERVER_ERROR;
            return false;
        }
    }

    /// <summary>
    /// HaveErrors stays true here, so the caller's failure callback still runs after the box or the
    /// quit. An "error" field that is present is also added to the text, as number and name.
    /// </summary>
    void TakeRefusal()
    {
        error = "JSON result 'status' equals to 0";
        if (Data.ContainsKey("error"))
        {
            ServerError = (Error)Prefs.ValueInt("error", (int)Error.INTERNAL_SERVER_ERROR);
            error += $", error: {(int)ServerError} ({ServerError})";
        }
        switch (ServerError)
        {
            case Error.PLAYER_EULA_NOT_ACCEPTED:
                AcceptBox.Show();
                break;
            case Error.PLAYER_UNKNOWN_TOKEN:
                Log.Error($"Error! PlayerUnknownToken : {error}");
                GameData.QuitGame();
                break;
            default:
                Log.Warning(error);
                if (Data.ContainsKey("banned"))
                    GameData.QuitGame();
                break;
        }
    }

    void TakeSuccess()
    {
        Manager.dbg($"Response body: {text}");
        HaveErrors = false;
        // Request sends AppGuid as its "device" field, so the next request already carries the id
        // given here.
        if (Data.GetValueOrDefault("device") is string { Length: > 0 } device)
            ProfileInfo.AppGuid = device;
        // The moment of sending goes along with the backend's time, as the answer may have been
        // long under way. A time of zero or less leaves the clock alone.
        if (Prefs.ValueLong("time") is > 0 and var time)
            GameData.FollowBackendClock(time, request.SentAt);
        // Such as an order that was given before the game was started again, or a clan's answer.
        ProfileInfo.IsOutOfStep |= ProfileInfo.IsOlderThan(Prefs.ValueLong("lastChange"));
        // An answer without changes is a full success, and so is one whose changes are not a map;
        // the latter just leaves a warning.
        if (!Data.TryGetValue("profileChanges", out var changes))
            return;
        // The caller waits for its callback, whatever goes wrong in those who listen to the profile.
        if (changes is Dictionary<string, object?> map)
            Log.Guard(() => ProfileInfo.ApplyProfileChanges(map));
        else
            Log.Warning("Can't read profile changes from server answer");
    }

    /// <summary>
    /// Returns false in every case, so a check can report its reason and end the constructor's
    /// chain in one statement.
    /// </summary>
    bool Fail(string reason)
    {
        error = reason;
        ServerError = Error.INTERNAL_SERVER_ERROR;
        Log.Warning(reason);
        return false;
    }
}
