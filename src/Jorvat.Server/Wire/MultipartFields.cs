using System.Text;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Net.Http.Headers;

namespace Jorvat.Server.Wire;

/// <summary>The parts of a multipart form, by name. A body that is no such form refuses the call.</summary>
sealed class MultipartFields(Dictionary<string, byte[]> parts)
{
    const int MaxParts = 8;
    const int MaxBoundary = 70;

    /// <summary>The part's content; empty when it is missing.</summary>
    public byte[] this[string name] => parts.GetValueOrDefault(name, []);

    public string Text(string name) => Encoding.UTF8.GetString(this[name]);

    public static MultipartFields Parse(ArraySegment<byte> body)
    {
        // The first line is "--" and the boundary.
        var lineEnd = body.AsSpan().IndexOf("\r\n"u8);
        Refusal.Unless(lineEnd is > 2 and <= MaxBoundary + 2);
        using var stream = new MemoryStream(body.Array!, body.Offset, body.Count);
        var reader = new MultipartReader(Encoding.ASCII.GetString(body[2..lineEnd]), stream);
        try
        {
            // The body is in memory, so nothing is waited for.
            return new(Read(reader).GetAwaiter().GetResult());
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            throw new Refusal();
        }
    }

    static async Task<Dictionary<string, byte[]>> Read(MultipartReader reader)
    {
        Dictionary<string, byte[]> parts = [];
        for (var count = 0; count < MaxParts && await reader.ReadNextSectionAsync() is { } section; count++)
        {
            using var content = new MemoryStream();
            await section.Body.CopyToAsync(content);
            parts.TryAdd(
                $"{HeaderUtilities.RemoveQuotes(section.GetContentDispositionHeader()?.Name ?? "")}",
                content.ToArray()
            );
        }
        return parts;
    }
}
