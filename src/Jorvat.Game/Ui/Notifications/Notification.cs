/*
 * Holds one message, reads it from JSON and fetches its picture. Read leaves loaded false;
 * DownloadPicture then has to run as a routine, because it alone sets loaded, and
 * NotificationsManager waits for that before it lists the message. Two messages count as the same
 * when their ids match, whatever else differs.
 */
using Jorvat.Game.Backend;

namespace Jorvat.Game.Ui;

/// <summary>A message that the backend sends with the profile.</summary>
public sealed record Notification(
    int id,
    string header,
    string text,
    Uri? imageUri,
    IReadOnlyList<ActionButton> buttons
)
{
    public Texture? texture { get; private set; }

    /// <summary>The picture has arrived, has failed to, or there is none.</summary>
    public bool loaded { get; private set; }

    /// <summary>A notification without buttons gets "OK", or it could never be closed.</summary>
    public static Notification Read(JsonPrefs json)
    {
        List<ActionButton> buttons =
        [
            .. json.ValueObjectList("buttons").Select(button => ActionButton.Read(new(button))),
        ];
        // The empty action has the type URL and no value, so running it does nothing.
        if (buttons.Count == 0)
            buttons.Add(new(NotificationButtonKind.OK, new()));
        return new(
            json.ValueInt("id"),
            json.ValueString("header"),
            json.ValueString("text"),
            ReadAddress(json.ValueString("imageUri")),
            buttons
        );
    }

    public bool Equals(Notification? other) => other?.id == id;

    /// <summary>
    /// Must agree with Equals, which compares the id alone.
    /// </summary>
    public override int GetHashCode() => id;

    public IEnumerator DownloadPicture()
    {
        if (imageUri is not null)
        {
            using var call = EngineWebRequestWrapper.GetTextureRequest(imageUri.AbsoluteUri).Send();
            yield return call;
            if (call.Error is null && Texture.TryDecode(call.Bytes, out var picture))
                texture = picture;
            else
                Log.Error($"Notification.DownloadFinished error: {call.Error ?? "It is no picture."}");
        }
        // Set after a failed download and without an address too, or AddWhenLoaded would wait
        // forever.
        loaded = true;
        NotificationsManager.Trace("Notification.DownloadFinished!");
    }

    static Uri? ReadAddress(string text)
    {
        // An empty text just means that there is no picture, so it is not logged.
        if (!WebCall.TryParseAddress(text, out var address) && text != "")
            Log.Warning("Notification ctor exception: The picture's address is not an absolute http or https address.");
        return address;
    }
}
