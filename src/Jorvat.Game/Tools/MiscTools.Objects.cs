/*
 * Switches groups of scene objects on and off, also by VIP or sandbox state. The overload for
 * components turns them into their scene objects and hands these to the first overload, which does
 * the switching. Swap gives two groups opposite states from one condition.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Tools;

public static partial class MiscTools
{
    public static void SetObjectsActivity(IEnumerable<SceneObject?>? objects, bool active)
    {
        foreach (var node in objects ?? [])
            if (node != null)
                node.IsActive = active;
    }

    /// <summary>
    /// Null components are dropped before their SceneObject is read; a null collection passes
    /// through as null and is treated as empty.
    /// </summary>
    public static void SetObjectsActivity(IEnumerable<Component?>? components, bool active) =>
        SetObjectsActivity(
            components?.Where(component => component != null).Select(component => component!.SceneObject),
            active
        );

    public static void SetObjectsActivityByComponents(IEnumerable<Component> components, bool active) =>
        SetObjectsActivity(components, active);

    public static void CheckBtnVipState(IEnumerable<SceneObject?>? showIfVip, IEnumerable<SceneObject?>? hideIfVip) =>
        Swap(showIfVip, hideIfVip, ProfileInfo.IsPlayerVip);

    public static void CheckNewbieSandBoxState(
        IEnumerable<SceneObject?>? showInSandbox,
        IEnumerable<SceneObject?>? hideInSandbox
    ) => Swap(showInSandbox, hideInSandbox, CheckNewbieSandBox());

    /// <summary>
    /// The level limit is inclusive: with a limit of 3, level 3 still counts and level 4 does not.
    /// </summary>
    public static bool CheckNewbieSandBox() =>
        GameData.isFreeSandboxRespawn && ProfileInfo.Level <= GameData.playerSandboxLevel;

    public static string GetFullTransformName(SceneObject? node) => node == null ? "(null)" : node.Path;

    /// <summary>
    /// The hidden group goes second, so an object in both groups ends up with the negated
    /// condition.
    /// </summary>
    static void Swap(IEnumerable<SceneObject?>? shown, IEnumerable<SceneObject?>? hidden, bool condition)
    {
        SetObjectsActivity(shown, condition);
        SetObjectsActivity(hidden, !condition);
    }
}
