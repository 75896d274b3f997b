using System.Xml;
using System.Xml.Linq;
using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Input;

/// <summary>Reads stored texts, which may be damaged or come from another version.</summary>
static class StoredXml
{
    /// <summary>False, with a warning, when the text is not what the reader expects.</summary>
    public static bool TryRead(string text, string rootName, Action<XElement> read)
    {
        try
        {
            using var reader = XmlReader.Create(new StringReader(text));
            var root = XElement.Load(reader);
            read(root.Name == rootName ? root : throw new FormatException($"It holds a {root.Name}."));
            return true;
        }
        catch (Exception fault) when (fault is XmlException or FormatException or OverflowException)
        {
            Log.Warning($"A stored {rootName} cannot be read: {fault.Message}");
            return false;
        }
    }

    public static XAttribute Required(this XElement element, string name) =>
        element.Attribute(name) ?? throw new FormatException($"It has no {name}.");

    public static T Named<T>(this XElement element, string name)
        where T : struct, Enum =>
        Enum.TryParse(element.Required(name).Value, out T value) && Enum.IsDefined(value)
            ? value
            : throw new FormatException($"Its {name} is unknown.");
}
