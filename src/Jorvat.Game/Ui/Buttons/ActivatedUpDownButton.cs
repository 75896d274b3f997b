/*
 * Drives a button's look and its readiness for input from the single Activated flag. A change of
 * the flag runs UseActivation, which sets the item, the paired objects and the alphas together.
 * Before OnCreated the setter only stores the value, and OnCreated then applies whichever value
 * stands.
 */
using Jorvat.Game.Tools;

namespace Jorvat.Game.Ui;

/// <summary>A button that takes no presses and looks switched off while it is not activated.</summary>
public class ActivatedUpDownButton : UpDownButton
{
    public SceneObject? activatedGO;
    public SceneObject? disactivatedGO;
    public SceneObject[] activatedObjects = [];
    public SceneObject[] disactivatedObjects = [];
    public SceneObject[] objectsToChangeAlpha = [];
    public SceneObject[] objectsToHide = [];
    public float activeAlpha = 1;
    public float inactiveAlpha = 0.6f;
    public bool alwaysActiveUIItem;

    bool isInited;

    public bool Activated
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (isInited)
                UseActivation(fromAwake: false);
        }
    } = true;

    /// <summary>
    /// A null target, or one without a Sprite or a Label, is passed over for the part that is
    /// missing.
    /// </summary>
    public static void SetAlphaForAllWidgets(SceneObject? target, float alpha)
    {
        target?.Get<Sprite>()?.Alpha = alpha;
        target?.Get<Label>()?.Alpha = alpha;
    }

    protected override void OnCreated()
    {
        isInited = true;
        UseActivation(fromAwake: true);
    }

    protected virtual void UseActivation(bool fromAwake)
    {
        // With alwaysActiveUIItem the item stays enabled while everything below still shows the
        // inactive look.
        Item.Enabled = alwaysActiveUIItem || Activated;
        DownState?.IsActive = false;
        activatedGO?.IsActive = Activated;
        disactivatedGO?.IsActive = !Activated;
        MiscTools.SetObjectsActivity(activatedObjects, Activated);
        MiscTools.SetObjectsActivity(disactivatedObjects, !Activated);
        foreach (var faded in objectsToChangeAlpha)
            SetAlphaForAllWidgets(faded, Activated ? activeAlpha : inactiveAlpha);
        // These objects are hidden by alpha 0 alone; their scene objects are not switched off
        // here.
        foreach (var hidden in objectsToHide)
            SetAlphaForAllWidgets(hidden, Activated ? activeAlpha : 0);
    }
}
