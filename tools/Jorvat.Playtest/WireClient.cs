using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Jorvat.Server;

namespace Jorvat.Playtest;

/// <summary>A player without a game: makes signed calls to a backend and checks the signatures of its answers.</summary>
public sealed class WireClient(HttpClient http, string key = ServerSettings.DefaultSigningKey)
{
    public string Device { get; set; } = "";
    public string Token { get; set; } = "";
    public int Id { get; private set; }

    /// <summary>The stamp of the last save, on which the next one builds.</summary>
    public long SavedAt { get; set; }

    /// <summary>Starts a session and returns the options.</summary>
    public JsonNode LoadOptions()
    {
        var answer = Call("/options/load");
        Id = (int)answer["playerId"]!;
        SavedAt = 0;
        return answer["options"]!;
    }

    /// <summary>The stored profile, fetched as the game does with its first save.</summary>
    public JsonNode LoadProfile()
    {
        SavedAt = 0;
        return Save(new { })["profile"]!["data"]!;
    }

    public JsonNode Save(object data)
    {
        var answer = Call("/player/save", ("data", data), ("timestamp", SavedAt + 1), ("lastTimestamp", SavedAt));
        SavedAt = (long?)answer["profile"]?["timestamp"] ?? SavedAt + 1;
        return answer;
    }

    /// <summary>Values that are not texts are sent as JSON.</summary>
    public JsonNode Call(string path, params (string Name, object Value)[] fields)
    {
        var body = Encode(fields);
        var signature = Sign(body);
        using var response = Post(path, body, signature).EnsureSuccessStatusCode();
        var text = new StreamReader(response.Content.ReadAsStream()).ReadToEnd();
        if (response.Headers.GetValues("X-SIGNATURE").Single() != Sign(signature + text))
            throw new InvalidDataException($"The answer to {path} has a wrong signature.");

        var answer = JsonNode.Parse(text)!;
        Device = (string?)answer["device"] ?? Device;
        Token = (string?)answer["token"] ?? Token;
        return answer;
    }

    /// <summary>The form with these fields and the player's own.</summary>
    public string Encode(params (string Name, object Value)[] fields) =>
        string.Join('&', fields.Append(("device", Device)).Append(("token", Token)).Select(Encode));

    public HttpResponseMessage Post(string path, string body, string? signature)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, path) { Content = new StringContent(body) };
        if (signature != null)
            request.Headers.Add("X-SIGNATURE", signature);

        // Lets a server refuse a huge body before it is sent, so that its answer is not lost with the connection.
        request.Headers.ExpectContinue = body.Length > GameBackend.MaxBody;
        return http.Send(request);
    }

    public string Sign(string text) => Convert.ToHexStringLower(SHA512.HashData(Encoding.UTF8.GetBytes(key + text)));

    static string Encode((string Name, object Value) field) =>
        $"{Uri.EscapeDataString(field.Name)}={Uri.EscapeDataString(field.Value as string ?? JsonSerializer.Serialize(field.Value))}";
}
