using System.Runtime.CompilerServices;
using Jorvat.Game.Ui;

namespace Jorvat.Spares.Ui;

/// <summary>Clicks for handlers that want the button too, and look-ups of objects by their paths.</summary>
public static class GUIControllerExtensions
{
    /// <summary>The handlers go with the hangar that they were made for.</summary>
    static readonly ConditionalWeakTable<
        GUIController,
        Dictionary<string, Action<string, UiItem>?>
    > buttonClicksUIItem = [];

    extension(GUIController)
    {
        public static void ListenButtonClickUIItem(string name, Action<string, UiItem> handler)
        {
            var clicks = buttonClicksUIItem.GetOrCreateValue(GUIController.Instance!);
            clicks[name] = clicks.GetValueOrDefault(name) + handler;
        }

        /// <summary>For a button's <see cref="UiItem.ItemClicked"/>.</summary>
        public static void ButtonClickUIItem(UiItem item)
        {
            if (GUIController.Instance is { } hangar && buttonClicksUIItem.TryGetValue(hangar, out var clicks))
                clicks.GetValueOrDefault(item.SceneObject.Name)?.Invoke(item.SceneObject.Name, item);
        }

        public static SceneObject? CheckReferentObject(SceneObject parent, string path, SceneObject? field) =>
            field ?? GUIController.Find(parent, path, verbose: true);

        public static List<SceneObject> CheckReferentObject(
            SceneObject parent,
            IEnumerable<string> paths,
            List<SceneObject>? field
        ) => field ?? [.. paths.Select(path => GUIController.Find(parent, path, verbose: true)).OfType<SceneObject>()];
    }
}
