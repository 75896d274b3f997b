/*
 * Collects fields and files into one multipart body, which WebCall.Post sends together with
 * ContentType. Both name the same boundary, by which the receiver splits the parts.
 */
using System.Text;

namespace Jorvat.Engine.Web;

/// <summary>The body of a post that carries files. Names are written as they are given.</summary>
public sealed class MultipartForm
{
    readonly string boundary = Guid.NewGuid().ToString("N");
    readonly List<byte> parts = [];

    public string ContentType => $"multipart/form-data; boundary={boundary}";

    public MultipartForm Add(string name, string text) => AddPart($"name=\"{name}\"", Encoding.UTF8.GetBytes(text));

    public MultipartForm AddFile(string name, string fileName, string contentType, byte[] file) =>
        AddPart($"name=\"{name}\"; filename=\"{fileName}\"\r\nContent-Type: {contentType}", file);

    /// <summary>
    /// The closing boundary is added only to the result, so more parts may be added after a call.
    /// </summary>
    public byte[] ToBytes() => [.. parts, .. Encoding.UTF8.GetBytes($"--{boundary}--\r\n")];

    MultipartForm AddPart(string description, byte[] content)
    {
        // The empty line ends the headers of the part; the content follows byte for byte.
        parts.AddRange(
            Encoding.UTF8.GetBytes($"--{boundary}\r\nContent-Disposition: form-data; {description}\r\n\r\n")
        );
        parts.AddRange(content);
        parts.AddRange("\r\n"u8);
        return this;
    }
}
