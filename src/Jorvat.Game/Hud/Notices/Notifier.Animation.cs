/*
 * Plays the motion of a notice whose texts and sprite ShowBonus has already set. A newer notice
 * can end the older one's tweens midway, so each part is first put into its start pose and only
 * then moved.
 */
using Jorvat.Game.Battle;

namespace Jorvat.Game.Hud;

public sealed partial class Notifier
{
    static readonly Vector2 FoldedSize = new(98, 98);
    static readonly Vector2 OpenSize = new(400, 98);

    void BonusAnimation(BonusData kind, BonusType type)
    {
        DT.Log("Bonus {0}", type);
        var picture = bonusNotify.bottomSprite;
        var description = bonusNotify.topText.SceneObject;
        var amount = bonusNotify.bottomText.SceneObject;
        picture.Scale = new(2);
        picture.SceneObject.LocalRotation = Quaternion.Identity;
        SceneObject.LocalPosition = default;
        description.LocalPosition = new(0, -130, 0);
        amount.LocalPosition = new(0, -180, 0);

        Widen(bonusNotify.bgSprite);
        if (kind.objectsToActivate.FirstOrDefault()?.Get<Sprite>() is { } accent)
            Widen(accent);
        var slow =
            type is BonusType.Fuel or BonusType.Boost or BonusType.Attack or BonusType.Health or BonusType.KillAssist;
        Play(description.TweenMoveY(-100, slow ? 0.6f : 0.2f).Eased(slow ? Ease.InQuad : Ease.OutQuad));
        Play(amount.TweenMoveY(-150, 0.6f));
        Swell(picture.SceneObject, 2);
        Swell(amount, 1.5f);
        // The tweens above end by 0.6 seconds (0.2 + 0.4 for the widening and the swelling), so
        // the jolts come when the notice is in place.
        Jolt(6, after: 0.6f);
        Jolt(3, after: 0.65f);
    }

    void Widen(Sprite plate)
    {
        plate.Size = FoldedSize;
        Play(plate.TweenSize(OpenSize, 0.4f).After(0.2f));
    }

    /// <summary>
    /// The shrinking waits 0.2 seconds, just as long as the growing runs. Change both times
    /// together, or the two tweens will overlap on the same scale.
    /// </summary>
    void Swell(SceneObject target, float scale)
    {
        target.LocalScale = Vector3.One;
        Play(target.TweenScale(new(scale), 0.2f));
        Play(target.TweenScale(Vector3.One, 0.4f).After(0.2f).Eased(Ease.InQuart));
    }

    void Jolt(float height, float after) =>
        Play(SceneObject.TweenMoveBy(Vectors.Up * height, 0.05f).Loop(2, thereAndBack: true).After(after));

    // One owner for all, so that a newer notice can end the older one's motion.
    void Play(Tween tween) => tween.OwnedBy(SceneObject);
}
