/*
 * Holds an ordered set of bindings that can be changed slot by slot and carried to and from XML. A
 * binding's id is its index in the array, and the rest builds on that: Replace and Unbind
 * overwrite slots without moving any, and ToXml writes no ids because the order of the elements
 * restores them. FromXml reads through StoredXml, which turns damaged text into a null map.
 */
using System.Xml.Linq;

namespace Jorvat.Engine.Input;

/// <summary>The bindings of one controller in one category, in order.</summary>
public sealed class ControllerMap(
    InputController controller,
    int categoryId,
    IEnumerable<InputBinding> bindings,
    int layoutId = 0
)
{
    const string RootName = "ControllerMap";

    readonly InputBinding[] bindings = [.. bindings.Select((binding, place) => binding with { Id = place })];

    public InputController Controller => controller;
    public int CategoryId => categoryId;
    public int LayoutId => layoutId;
    public IReadOnlyList<InputBinding> Bindings => bindings;

    /// <summary>
    /// Unbound places are included, so a caller can find the id of an empty one and fill it.
    /// </summary>
    public InputBinding[] BindingsOf(int actionId, AxisDirection direction = AxisDirection.Positive) =>
        [.. bindings.Where(binding => binding.ActionId == actionId && binding.Direction == direction)];

    /// <summary>The new binding takes the id and the place of the old one. False when there is no such id.</summary>
    public bool Replace(int bindingId, InputBinding binding)
    {
        // As uint, -1 becomes 4294967295, so one comparison rejects negative ids too.
        if ((uint)bindingId >= bindings.Length)
            return false;
        bindings[bindingId] = binding with { Id = bindingId };
        return true;
    }

    /// <summary>Frees a key; its bindings keep their places.</summary>
    public void Unbind(Key key)
    {
        // Replace writes only the slot just visited, so the array can change during the loop. A
        // binding that has the key only as its modifier is left alone.
        foreach (var binding in bindings.Where(binding => binding.Key == key))
            Replace(binding.Id, new InputBinding(binding.ActionId, binding.Direction));
    }

    public string ToXml() =>
        new XElement(
            RootName,
            new XAttribute("kind", Controller.Kind),
            new XAttribute("category", CategoryId),
            new XAttribute("layout", LayoutId),
            bindings.Select(Write)
        ).ToString(SaveOptions.DisableFormatting);

    /// <summary>Null for a text that is damaged or belongs to another kind of controller.</summary>
    internal static ControllerMap? FromXml(InputController controller, string text)
    {
        ControllerMap? map = null;
        StoredXml.TryRead(
            text,
            RootName,
            root =>
            {
                if (root.Named<ControllerKind>("kind") != controller.Kind)
                    throw new FormatException("It belongs to another controller.");
                // The constructor runs through the elements here, inside TryRead, so a
                // FormatException from Read is still caught and the map stays null.
                map = new(
                    controller,
                    (int)root.Required("category"),
                    root.Elements().Select(Read),
                    (int)root.Required("layout")
                );
            }
        );
        return map;
    }

    /// <summary>
    /// The copy gets its own array, so rebinding a player's map leaves the default one as it was.
    /// </summary>
    internal ControllerMap Copy() => new(Controller, CategoryId, bindings, LayoutId);

    static XElement Write(InputBinding binding) =>
        new(
            "Binding",
            new XAttribute("action", binding.ActionId),
            new XAttribute("direction", binding.Direction),
            new XAttribute("key", binding.Key),
            new XAttribute("modifier", binding.Modifier),
            new XAttribute("element", binding.ElementId)
        );

    static InputBinding Read(XElement element) =>
        new((int)element.Required("action"), element.Named<AxisDirection>("direction"))
        {
            Key = element.Named<Key>("key"),
            Modifier = element.Named<Key>("modifier"),
            ElementId = (int)element.Required("element"),
        };
}
