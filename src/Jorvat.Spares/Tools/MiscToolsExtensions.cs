/*
 * Adds static helpers to MiscTools, called on that type, for chance, dates, texts, layer masks and
 * the object tree. Several are overloads that convert their arguments and pass them to a sibling.
 * In a mask, layer n is bit n, so the exclusions clear bits and return a new mask without changing
 * the caller's.
 */
using System.Text;
using Jorvat.Game.Tools;

namespace Jorvat.Spares.Tools;

/// <summary>Further shared operations on chance, dates, texts, layers and the hierarchy.</summary>
public static class MiscToolsExtensions
{
    extension(MiscTools)
    {
        // NextDouble gives at least 0 and less than 1, so a probability of 1 always succeeds and
        // 0.25 does so about one time in four.
        public static bool Try(float probability) => MiscTools.random.NextDouble() <= probability;

        public static DateTime ConvertFromUnixTimestamp(double seconds) => MiscTools.Origin.AddSeconds(seconds);

        public static DateTime TimestampToDate(double seconds, bool toUTC = false)
        {
            // SpecifyKind labels the date as UTC without moving its clock, which gives ToLocalTime
            // a definite base to convert from.
            var date = DateTime.SpecifyKind(MiscTools.ConvertFromUnixTimestamp(seconds), DateTimeKind.Utc);
            return toUTC ? date : date.ToLocalTime();
        }

        // Gives -1 when no character matches, as with empty text.
        public static int FindFirstInString(string text, Predicate<char> predicate) =>
            Array.FindIndex(text.ToCharArray(), predicate);

        public static string CheckIfNull(object? obj, string name) =>
            $"{name} {(obj is null ? "is NULL" : "is NOT NULL")}";

        // Encodes the UTF-8 bytes, so "é" becomes "w6k=".
        public static string Base64Encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

        public static int GetLayerMask(params ReadOnlySpan<string> names) => Layers.Mask(names);

        // The mask comes first here but second in Layers.IsInMask.
        public static bool CheckIfLayerInMask(int mask, int layer) => Layers.IsInMask(layer, mask);

        public static bool CheckIfLayerInMask(int mask, Layer.Key key) =>
            MiscTools.CheckIfLayerInMask(mask, Layer.NumberOf(key));

        // Layers that the mask lacks stay out: binary 1110 without 0010 or 0001 is 1100.
        public static int ExcludeLayersFromMask(int mask, params ReadOnlySpan<string> names) =>
            mask & ~MiscTools.GetLayerMask(names);

        public static int ExcludeLayersFromMask(int mask, params ReadOnlySpan<Layer.Key> keys) =>
            mask & ~MiscTools.GetLayerMask(keys);

        // The layer must be from 0 to 31, because the shift uses only the low five bits of its
        // count. Mask 13 without layer 2 is 9.
        public static int ExcludeLayerFromMask(int mask, int layer) => mask & ~(1 << layer);

        public static void ChangeLayersRecursively(SceneObject root, string layerName) =>
            MiscTools.ChangeLayersRecursively(root, Layers.Number(layerName));

        public static void ShowMaskLayers(string maskName, int mask)
        {
            // The query runs when the text is joined; a mask of 0 leaves nothing after the colon.
            var layers = Enumerable.Range(0, Layers.Count).Where(layer => MiscTools.CheckIfLayerInMask(mask, layer));
            Log.Info(
                $"Mask '{maskName}': {string.Join(", ", layers.Select(layer => $"{Layers.Name(layer)}({layer})"))}"
            );
        }

        public static void SetObjectsActivity(bool active, params SceneObject?[] objects) =>
            MiscTools.SetObjectsActivity(objects, active);

        public static string GetSceneObjectPath(SceneObject node) => $"/{node.Path}";

        public static SceneObject? GetTopParentTransform(SceneObject? node) => node?.Root;

        /// <summary>A child of that name or path comes before anything deeper.</summary>
        public static SceneObject? FindInHierarhy(SceneObject root, string name) =>
            root.Tree().Select(node => node.Child(name)).FirstOrDefault(found => found != null);
    }
}
