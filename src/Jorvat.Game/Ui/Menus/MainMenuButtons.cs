namespace Jorvat.Game.Ui;

/// <summary>The buttons of the main menu at which the tutorials point.</summary>
public sealed class MainMenuButtons : Component
{
    public required SceneObject VehicleShopBtn { get; init; }
    public required SceneObject ModuleShopBtn { get; init; }
    public required SceneObject PatternShopBtn { get; init; }
    public required SceneObject DecalShopBtn { get; init; }
    public required SceneObject GoToBattleBtn { get; init; }
    public required SceneObject BackBtn { get; init; }
}
