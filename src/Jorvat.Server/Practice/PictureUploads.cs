using System.Buffers;
using System.Buffers.Text;
using System.Net;
using Jorvat.Server.Calls;
using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Practice;

/// <summary>Takes the screenshots that players share. They stay here: an upload address in a request is never called.</summary>
static class PictureUploads
{
    public const int MaxPicture = 2 << 20;

    /// <summary>Room for the largest picture in base64, escaped as a form field.</summary>
    public const int MaxBody = 2 * MaxPicture;

    /// <summary>A player's older pictures give way to his newer ones.</summary>
    public const int KeptPerPlayer = 12;

    /// <summary>New players cost nothing. This is many times what the walls show.</summary>
    public const int KeptInAll = 500;

    static ReadOnlySpan<byte> JpegStart => [0xFF, 0xD8, 0xFF];

    public static bool IsUpload(string path) =>
        path.StartsWith("/upload/", StringComparison.Ordinal)
        || path.Split('/') is ["", "practice", _, "upload" or "publish"];

    public static bool CarriesPicture(string path) =>
        IsUpload(path) || path.Split('/', StringSplitOptions.RemoveEmptyEntries) is ["practice", "pictures", _];

    public static string AddressOf(string key, string origin) => $"{origin}/practice/pictures/{key}";

    public static StoredPicture Keep(Database database, int player, byte[] file)
    {
        Refusal.Unless(file.Length <= MaxPicture && file.AsSpan().StartsWith(JpegStart));
        return database.AddPicture(player, file, KeptPerPlayer, KeptInAll);
    }

    /// <summary>The one upload that is not signed: a multipart form with the session's token.</summary>
    public static WireAnswer ForFacebook(GameBackend backend, WireRequest request)
    {
        var database = backend.Database;
        var parts = MultipartFields.Parse(request.Body);
        return database.Transact(() =>
            database.FindSession(parts.Text("token")) is { } id && !database.LoadPlayer(id).IsBanned
                ? WireAnswer.Json(new { url = AddressOf(Keep(database, id, parts["image"]).Key, request.Origin) })
                : WireAnswer.Rejected(HttpStatusCode.Forbidden)
        );
    }

    public static void Screenshot(Call call) => call.Answer["url"] = AddressOf(Keep(call).Key, call.Origin);

    public static void ForVkWall(Call call)
    {
        var picture = Keep(call);
        call.Answer["server"] = 1;
        call.Answer["photo"] = $"{picture.Id}";
        call.Answer["hash"] = picture.Key;
    }

    public static void ForOkWall(Call call)
    {
        var picture = Keep(call);
        call.Answer["photos"] = new Dictionary<int, object> { [picture.Id] = new { token = picture.Key } };
    }

    static StoredPicture Keep(Call call)
    {
        Refusal.Unless(call.Backend.Settings.PracticeNetworks);
        return Keep(call.Database, call.Player.Id, Decode(call.Form.Bytes("image")));
    }

    /// <summary>Nothing if it is no base64, which is no picture either.</summary>
    static byte[] Decode(byte[] base64) =>
        Base64.IsValid(base64) && Base64.DecodeFromUtf8InPlace(base64, out var length) == OperationStatus.Done
            ? base64[..length]
            : [];
}
