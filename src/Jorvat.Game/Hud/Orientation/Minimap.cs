/*
 * Keeps the icons by player id: ShowEnemy makes one or wakes it, HideEnemy only switches it off,
 * and leaving the game destroys it. The icons move themselves and ask PlaceOf and HeadingOf for
 * their position and direction on the picture. Both methods rest on the corner objects that
 * OnStarted looks up in the scene, and until then they give zero and straight up. If a corner is
 * missing, the minimap switches itself off.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;

namespace Jorvat.Game.Hud;

/// <summary>The picture of the map with an icon for each vehicle that the own side sees.</summary>
public sealed class Minimap : Component
{
    const float DeathmatchGradientHeight = 319;

    public required SceneObject wrapper;

    /// <summary>Stands on the picture's upper right corner.</summary>
    public required SceneObject itemsParent;
    public required Template<MinimapTankIcon> itemTemplate;
    public required Sprite sprMap;
    public Label? ourTeamCount;
    public Label? enemyTeamCount;
    public SceneObject? battleCountGO;
    public Sprite? sprMinimapGradient;

    readonly Dictionary<int, MinimapTankIcon> items = [];
    SceneObject? realMapCornerBL;
    SceneObject? realMapCornerTR;

    /// <summary>Picture units per world unit.</summary>
    Vector2 scale;

    public static Minimap? Instance => Sole<Minimap>.Instance;

    public static string PicturePath(string sceneName) => $"{GameData.CurInterface}/Minimap/minimap_{sceneName}";

    public MinimapTankIcon? GetItem(int playerId) => items.GetValueOrDefault(playerId);

    public void ShowIcon(int playerId)
    {
        if (Roster.VehicleOf(playerId) is not { } vehicle)
        {
            Log.Error($"CreateIcon. Player {Roster.NameOf(playerId)} was not found in BattleController.allVehicles!");
            return;
        }
        // An icon that was only hidden is used again. Setup still runs for it, so that it follows
        // the player's present vehicle and not an older one.
        var icon = GetItem(playerId) ?? (items[playerId] = itemTemplate.Instantiate(itemsParent));
        icon.SceneObject.IsActive = true;
        icon.Setup(vehicle);
    }

    public void HideIcon(int playerId, bool removeItem)
    {
        if (!removeItem)
            GetItem(playerId)?.SceneObject.IsActive = false;
        else if (items.Remove(playerId, out var icon))
            icon.SceneObject.Destroy();
    }

    /// <summary>From the picture's upper right corner, so both parts are negative.</summary>
    public Vector2 PlaceOf(Vector3 point) =>
        realMapCornerTR ? -Vector2.Abs((realMapCornerTR.Position - point).XZ()) * scale : default;

    /// <summary>
    /// Reads the direction in the axes of the lower left corner object, so turning that object in
    /// the scene turns the headings too.
    /// </summary>
    public Vector2 HeadingOf(Vector3 direction) =>
        realMapCornerBL ? realMapCornerBL.ToLocalDirection(direction).XZ() : Vector2.UnitY;

    protected override void OnCreated()
    {
        this.Listen(EventId.OnStatTableChangeVisibility, shown => wrapper.IsActive = !shown);
        this.Listen(EventId.HideEnemy, (int player) => HideIcon(player, removeItem: false));
        this.Listen(EventId.ShowEnemy, ShowIcon);
        this.Listen(EventId.TankLeftTheGame, (int player) => HideIcon(player, removeItem: true));
        this.Listen(EventId.TeamScoreChanged, TeamScoreChanged);
        this.OnChatCommand(command => GetItem(command.PlayerId)?.SetupChatMessage(command));
        Sole<Minimap>.Instance = this;
    }

    protected override void OnStarted()
    {
        // Otherwise this runs only on the event, and the labels would have no score until the
        // first one came.
        TeamScoreChanged();
        if (GameData.IsMode(GameData.GameMode.Deathmatch))
        {
            battleCountGO?.IsActive = false;
            sprMinimapGradient?.Height = DeathmatchGradientHeight;
        }
        (realMapCornerBL, realMapCornerTR) = (Stage.Find("MapCornerBL"), Stage.Find("MapCornerTR"));
        if (!realMapCornerBL || !realMapCornerTR)
        {
            Log.Error("Cant find corner objects for minimap. Disabling it...");
            SceneObject.IsActive = false;
            return;
        }
        // The upper right corner's local position is taken as the map's size. A picture 300 wide
        // for a map 600 wide gives 0.5, and PlaceOf then puts a vehicle that is 100 units left of
        // that corner at -50. Abs makes the sign of the local position irrelevant.
        scale = Vector2.Abs(sprMap.Size / realMapCornerTR.LocalPosition.XZ());
        sprMap.Texture = Resources.Load<Texture>(PicturePath(Stage.SceneName));
        sprMap.SceneObject.IsActive = true;
    }

    void TeamScoreChanged()
    {
        ourTeamCount?.Text = $"{ScoreCounter.FriendTeamScore}";
        enemyTeamCount?.Text = $"{ScoreCounter.EnemyTeamScore}";
    }
}
