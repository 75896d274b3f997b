/*
 * Builds ready tweens for position, scale, rotation, alpha and size by giving Tween.To a getter, a
 * setter and a goal. The start value is read when the tween first shows, after any delay, so a
 * later step of a sequence goes on from where the earlier one left the object. OwnedBy ties each
 * tween to a scene object, whose destruction is checked before the setter runs. TweenTurnBy scales
 * the angle instead of blending two rotations, which would lose full turns.
 */
using Jorvat.Engine.Interface;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Tweening;

/// <summary>Tweens of objects and widgets. Each ends silently when its object is destroyed.</summary>
public static class ObjectTweens
{
    public static Tween TweenMove(this SceneObject target, Vector3 localPosition, float seconds) =>
        Tween.To(() => target.LocalPosition, at => target.LocalPosition = at, localPosition, seconds).OwnedBy(target);

    /// <summary>
    /// The goal is the position at the start plus the offset: with an offset of 2 in X, an object
    /// that stands at 3 when the tween begins ends at 5.
    /// </summary>
    public static Tween TweenMoveBy(this SceneObject target, Vector3 offset, float seconds) =>
        Tween
            .To(
                () => target.LocalPosition,
                at => target.LocalPosition = at,
                from => from + offset,
                seconds,
                Vector3.Lerp
            )
            .OwnedBy(target);

    /// <summary>
    /// Each step reads the position afresh and replaces only Y, so another tween may change X and Z
    /// meanwhile.
    /// </summary>
    public static Tween TweenMoveY(this SceneObject target, float localY, float seconds) =>
        Tween
            .To(
                () => target.LocalPosition.Y,
                y => target.LocalPosition = target.LocalPosition with { Y = y },
                localY,
                seconds
            )
            .OwnedBy(target);

    public static Tween TweenScale(this SceneObject target, Vector3 scale, float seconds) =>
        Tween.To(() => target.LocalScale, now => target.LocalScale = now, scale, seconds).OwnedBy(target);

    /// <summary>Turns in the plane of the screen, counter-clockwise; more than a full turn is fine.</summary>
    public static Tween TweenTurnBy(this SceneObject target, float degrees, float seconds) =>
        Tween
            .To(
                () => target.LocalRotation,
                now => target.LocalRotation = now,
                from => from,
                seconds,
                (from, _, share) =>
                    from * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees * share))
            )
            .OwnedBy(target);

    /// <summary>
    /// The owner is the scene object that carries the visual, so KillAll on that object finds this
    /// tween.
    /// </summary>
    public static Tween TweenAlpha(this Visual target, float alpha, float seconds) =>
        Tween.To(() => target.Alpha, now => target.Alpha = now, alpha, seconds).OwnedBy(target.SceneObject);

    public static Tween TweenAlpha(this DrawGroup target, float alpha, float seconds) =>
        Tween.To(() => target.Alpha, now => target.Alpha = now, alpha, seconds).OwnedBy(target.SceneObject);

    public static Tween TweenSize(this Widget target, Vector2 size, float seconds) =>
        Tween.To(() => target.Size, now => target.Size = now, size, seconds).OwnedBy(target.SceneObject);
}
