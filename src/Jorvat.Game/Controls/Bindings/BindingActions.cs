/*
 * Numbers the actions for bindings and saved key maps, while game code asks for them by the
 * strings in ActionNames; DefaultBindings joins the two. The numbers have gaps and carry no order,
 * so a new action needs an unused number, not the next place in the list. They start at 0, which
 * leaves -1 free for DefaultBindings to mark a touch element without an action.
 */
namespace Jorvat.Game.Controls;

/// <summary>The ids of the actions. Stored key maps refer to them, so they never change.</summary>
public static class BindingActions
{
    public const int Default_Move_Forward_Backward = 0;
    public const int Default_Strafe_Left_Right = 1;
    public const int Default_Move_Up_Down = 2;
    public const int Default_Turn_Left_Right = 3;
    public const int Default_Fire_Primary = 4;
    public const int Default_Lunch_Rocket = 5;
    public const int Default_Launch_IRCM = 6;
    public const int Default_Turn_Up_Down = 11;
    public const int Default_Back = 13;
    public const int Default_Accelerator = 14;
    public const int Default_Turret_Rotation = 15;
    public const int Default_Zoom = 23;
    public const int Default_Center_Turret = 24;
    public const int Default_Stabilization = 25;
    public const int Default_Hasten_Respawn = 26;
    public const int Default_Double_Tap = 27;
    public const int Default_UseConsumable1 = 32;
    public const int Default_UseConsumable2 = 33;
    public const int Default_UseConsumable3 = 34;
    public const int Default_CruiseControl = 40;
    public const int Default_Auto_Turret_Rotation = 41;
    public const int Default_Single_Tap = 42;
    public const int Default_ZoomIn = 43;
    public const int Default_ZoomOut = 44;
    public const int Default_OpenBattleChat = 45;
    public const int Default_OpenBattleSettings = 46;
    public const int Default_UnlockMouse = 47;
}
