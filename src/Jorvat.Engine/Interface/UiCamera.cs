using Jorvat.Engine.Hosting;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>Maps interface units to pixels: the width is always 1920 units and the height follows the window.</summary>
public sealed class UiCamera : Component
{
    public static readonly Vector2 NativeSize = new(1920, 1080);

    static readonly List<UiCamera> Living = [];

    /// <summary>The cameras of the loaded scenes, whether on or off.</summary>
    public static IReadOnlyList<UiCamera> All => Living;

    /// <summary>The newest camera that is on. It also draws the widgets that stand under no camera.</summary>
    public static UiCamera? Current => Living.FindLast(camera => camera.IsRunning);

    /// <summary>Names the set of large pictures in use, "1x" or "2x".</summary>
    public static string AssetVariant { get; set; } = "2x";

    public static float PixelsPerUnit =>
        MathF.Max(MathF.Min(Screen.Width / NativeSize.X, Screen.Height / NativeSize.Y), 1e-4f);

    /// <summary>The part of the window that pages use, in units. A window wider than 16:9 has margins beside it.</summary>
    public static Vector2 VisibleSize => new(NativeSize.X, Screen.Height / PixelsPerUnit);

    /// <summary>The place of the visible area that lies on the camera's position.</summary>
    public Anchor Origin { get; set; } = Anchor.MiddleCenter;

    /// <summary>The visible area in world space.</summary>
    public Rect ScreenExtents => Extents(this, VisibleSize);

    public Vector3 WorldToScreen(Vector3 point) =>
        new(Vector2.Transform(point.XY(), ToScreenOf(this)), point.Z - SceneObject.Position.Z);

    public Vector3 ScreenToWorld(Vector2 point, float depth = 0) =>
        new(ScreenExtents.Center + (point - Screen.Size / 2) / PixelsPerUnit, SceneObject.Position.Z + depth);

    public Vector3 ViewportToWorld(Vector2 point, float depth = 0) => ScreenToWorld(point * Screen.Size, depth);

    protected override void OnCreated() => Living.Add(this);

    protected override void OnDestroyed() => Living.Remove(this);

    internal static Rect Extents(UiCamera? camera, Vector2 size)
    {
        var min =
            (camera?.SceneObject.Position.XY() ?? default) - size * (camera?.Origin ?? Anchor.MiddleCenter).Share();
        return Rect.Between(min, min + size);
    }

    internal static Matrix3x2 ToScreenOf(UiCamera? camera) =>
        Matrix3x2.CreateTranslation(-Extents(camera, VisibleSize).Center)
        * Matrix3x2.CreateScale(PixelsPerUnit)
        * Matrix3x2.CreateTranslation(Screen.Size / 2);
}
