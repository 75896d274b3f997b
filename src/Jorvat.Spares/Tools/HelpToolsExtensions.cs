/*
 * Adds static helpers to HelpTools, called on that type, and keeps no state of its own. The
 * collection helpers leave the walk to HelpTools.ForEachLiving and differ in what they set on each
 * item. The vehicle import takes its pairs from HelpTools.MatchVehicles and spreads the loading
 * over frames, while the rest are small conversions and tests.
 */
using Jorvat.Game.Hangar;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Spares.Tools;

/// <summary>Further shared operations on angles, texts, widgets and the catalogue.</summary>
public static class HelpToolsExtensions
{
    extension(HelpTools)
    {
        /// <summary>Turns a move in pixels into one in interface units.</summary>
        public static Vector2 GetScreenRelPos(Vector2 delta) =>
            delta * new Vector2(HelpTools.NativeWidth, HelpTools.NativeHeight) / Screen.Size;

        public static void SetScaleToAllSpritesInCollection(IEnumerable<Sprite?>? sprites, Vector3 scale) =>
            HelpTools.SetScaleToAllSpritesInCollection(sprites, scale.X, scale.Y);

        // The scale travels as an argument so that the static lambda captures nothing.
        public static void SetScaleToAllSpritesInCollection(IEnumerable<Sprite?>? sprites, float x, float y) =>
            HelpTools.ForEachLiving(sprites, new Vector2(x, y), static (sprite, scale) => sprite.Scale = scale);

        public static void SetColorToAllInterfaceElementsInCollection(
            IEnumerable<InterfaceElementBase?>? elements,
            Color color
        ) => HelpTools.ForEachLiving(elements, color, static (element, color) => element.SetColor(color));

        // Reads each element's own colour first, so differing tints survive and only the alpha
        // becomes equal.
        public static void SetAlphaToAllInterfaceElementsInCollection(
            IEnumerable<InterfaceElementBase?>? elements,
            float alpha
        ) =>
            HelpTools.ForEachLiving(
                elements,
                alpha,
                static (element, alpha) => element.SetColor(element.GetColor().WithAlpha(alpha))
            );

        /// <summary>Loads at most one record a frame.</summary>
        public static async Task ImportComponentsVehicleInfo_Async(
            IEnumerable<HangarVehicle> vehicles,
            object? document,
            string key
        )
        {
            foreach (var (vehicle, record) in HelpTools.MatchVehicles(vehicles, document, key))
            {
                vehicle.info.LoadFromDictionary(record);
                // The wait follows the last record too, so the task ends after one more delay.
                await Frames.Delay(1);
            }
        }

        // Gives degrees from -180 to 180, signed by the axis: from X to Y is 90 about Z and -90
        // about -Z. The axis should be a unit vector perpendicular to both others; their own
        // lengths cancel out.
        public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
            MathF.Atan2(Vector3.Dot(axis, Vector3.Cross(from, to)), Vector3.Dot(from, to)) * Maths.ToDegrees;

        // Turns "hELLO wORLD" into "Hello world" and returns null or empty text as it came. The
        // invariant rules keep the result the same under every system language.
        [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(text))]
        public static string? MakeFirstLetterBigAndSmallAnother(string? text) =>
            string.IsNullOrEmpty(text) ? text : char.ToUpperInvariant(text[0]) + text[1..].ToLowerInvariant();

        // Reads no further than the first element; an element that is null still counts.
        public static bool IsEmptyCollection(IEnumerable? sequence) =>
            sequence is null || !sequence.Cast<object>().Any();

        public static string GetSceneObjectPath(SceneObject node) => MiscTools.GetSceneObjectPath(node);

        // Goes by the value's text, so a member's name, with matching case, or a number will do.
        // Null becomes empty text and throws, as does an unknown name.
        public static T ToEnum<T>(object value)
            where T : struct, Enum => Enum.Parse<T>($"{value}");
    }
}
