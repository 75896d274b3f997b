using System.Text.Json.Serialization;

namespace Jorvat.Server.Players;

/// <summary>Reads a client's data as it was written. Elsewhere names ignore case, so "a" beside "A" would be an error.</summary>
sealed class ClientDataConverter : JsonConverter<JsonObject>
{
    public override JsonObject Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        JsonNode.Parse(ref reader) as JsonObject ?? throw new JsonException("The client's data is no object.");

    public override void Write(Utf8JsonWriter writer, JsonObject value, JsonSerializerOptions options) =>
        value.WriteTo(writer, options);
}
