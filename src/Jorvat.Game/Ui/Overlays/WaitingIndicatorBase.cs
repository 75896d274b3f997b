/*
 * Turns a circle on each physics step while its wrapper is active, and lets callers move that
 * wrapper under an object of their own. Show moves and activates it, Hide brings it back to the
 * default parent and deactivates it. There is one wrapper, so a later Show takes the circle from
 * the earlier borrower. TakeBack ends such a loan when a stage unloads.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Ui;

/// <summary>The spinning circle, which can be lent to any button or panel.</summary>
public class WaitingIndicatorBase : Component
{
    public enum ParentType
    {
        Default,
        MapSelection,
        Kits,
    }

    public sealed record Parent(ParentType Type, SceneObject Place);

    public required SceneObject wrapper;
    public required Sprite circle;
    public required List<Parent> parents;

    /// <summary>Degrees per physics step.</summary>
    public float circleSpeed = -1.5f;

    public bool IsShowed => wrapper != null && wrapper.IsActive;
    public SceneObject? DefaultParent => GetParent(ParentType.Default);

    public SceneObject? GetParent(ParentType type) => parents.Find(parent => parent.Type == type)?.Place;

    public void Show(SceneObject? parent = null, Vector3? localPosition = null)
    {
        if (wrapper == null)
        {
            Log.Error("WaitingIndicatorBase.wrapper == null!");
            return;
        }
        wrapper.SetParent(parent ?? DefaultParent);
        // Read after the move, so without a position the wrapper keeps the one it has under the
        // new parent. Hide does not reset it.
        wrapper.LocalPosition = localPosition ?? wrapper.LocalPosition;
        wrapper.IsActive = true;
    }

    public void Hide()
    {
        if (wrapper == null)
        {
            Log.Error("WaitingIndicatorBase.Hide(). wrapper == null!");
            return;
        }
        wrapper.SetParent(DefaultParent);
        wrapper.IsActive = false;
    }

    public void SetActive(bool visible)
    {
        if (visible)
            Show();
        else
            Hide();
    }

    protected override void OnCreated() => Stage.Unloading += TakeBack;

    protected override void OnStarted()
    {
        var path = $"{GameData.CurInterface}/Textures/WaitingIndicator";
        if (circle.SpriteName == "" && (circle.Texture = Resources.Load<Texture>(path)) is null)
            Log.Error($"WaitingIndicator. Cant find texture Assets/Resources/{path}");
    }

    protected override void OnPhysicsStep()
    {
        if (IsShowed)
            Spin();
    }

    /// <summary>
    /// Pairs with the subscription in OnCreated; otherwise the event would keep calling a destroyed
    /// indicator.
    /// </summary>
    protected override void OnDestroyed() => Stage.Unloading -= TakeBack;

    /// <summary>
    /// At -1.5 degrees a step, a full turn takes 360 / 1.5 = 240 steps.
    /// </summary>
    protected virtual void Spin() => circle.SceneObject.Turn(Vectors.Forward, circleSpeed);

    /// <summary>Lent to an object of the scene, the circle would be destroyed with it.</summary>
    void TakeBack(string scene)
    {
        if (wrapper != null && !wrapper.Root.IsPersistent)
            Hide();
    }
}
