using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using MapId = Jorvat.Game.Battle.GameManager.MapId;

namespace Jorvat.Game.Hangar;

/// <summary>Builds the frames of the map page, keeps its mode buttons, and says which map a choice stands for.</summary>
public sealed class MapFramesCreator : Component
{
    public const string PageName = "MapSelection";

    public required Template<MapSelector> mapSelectionFrameTemplate;
    public required SceneObject mapsContainer;
    public required Vector2 firstFramePos;
    public required ToggleGroup modeButtonGroup;

    /// <summary>Says why there is no choice of modes in a squad.</summary>
    public SceneObject? squadMode;

    /// <summary>Shows when the page will give way to the main menu.</summary>
    public Counter? timeLeft;
    public float mapFramesOffset = 560;

    readonly List<MapSelector> mapSelectionFrames = [];
    List<MapId> availableMaps = [];

    public static MapFramesCreator? Instance => Sole<MapFramesCreator>.Instance;
    public static IReadOnlyList<MapSelector> MapSelectionFrames => Instance?.mapSelectionFrames ?? [];

    /// <summary>The maps that were open when the hangar started, in the server's order.</summary>
    public static IReadOnlyList<MapId> AvailableMaps => Instance?.availableMaps ?? [];
    public static bool HasRandomMap => MapSelectionFrames.Any(frame => frame.MapId == MapId.random_map);

    public static MapSelector? GetMapItemById(MapId mapId)
    {
        var frame = MapSelectionFrames.FirstOrDefault(frame => frame.MapId == mapId);
        if (frame is null)
            Log.Error(
                Instance == null ? "GetMapItemById(). Instance == null!" : $"GetMapItemById(). Not Found mapId {mapId}"
            );
        return frame;
    }

    /// <summary>Draws the random map. Gives none when there is nothing to draw from, or nothing was ever chosen.</summary>
    public static MapId? GetMapForBattle(int mapId)
    {
        if (mapId == (int)MapId.random_map)
        {
            DT.Log("Go to map {0}, Chosen random map", mapId);
            return AvailableMaps.Count > 0 ? AvailableMaps.GetRandomItem() : null;
        }

        DT.Log("Go to map {0}.", mapId);
        return mapId > 0 ? (MapId)mapId : null;
    }

    public static MapId GetTutorialMap() =>
        MapEntry.All.FirstOrDefault(map => map.IsTutorMap)?.MapId
        ?? throw new KeyNotFoundException("Tutorial map not selected in admin panel");

    public void SetGameModePanelVisible(bool isVisible)
    {
        modeButtonGroup.SceneObject.IsActive = isVisible;
        squadMode?.IsActive = !isVisible;
        if (isVisible)
            UpdateGameModeButtons();
    }

    protected override void OnCreated()
    {
        Sole<MapFramesCreator>.Instance = this;
        this.Listen(EventId.AfterHangarInit, CreateMapSelectionFrames);
        this.Listen(EventId.PlayerLevelChanged, OnPlayerLevelChanged);
        this.Listen(EventId.GameModeChanged, OnGameModeChanged);
        modeButtonGroup.Changed += OnGameModeSelect;
        UpdateGameModeButtons();
    }

    static GameData.GameMode BtnIndexToGameMode(int index) => (GameData.GameMode)(index + 1);

    void CreateMapSelectionFrames()
    {
        availableMaps = [.. MapEntry.All.Where(map => map.IsOpen && !map.IsRandom).Select(map => map.MapId)];
        var toggleBtnGroup = SceneObject.GetOrAdd<ToggleGroup>();
        foreach (var map in MapEntry.All.Where(map => !map.IsRandom || availableMaps.Count > 1))
        {
            var frame = mapSelectionFrameTemplate.Instantiate(mapsContainer);
            frame.Init(firstFramePos + Vector2.UnitX * mapFramesOffset * mapSelectionFrames.Count, map);
            mapSelectionFrames.Add(frame);
            toggleBtnGroup.Add(frame.UiToggleButton);
        }
    }

    void OnPlayerLevelChanged() => mapSelectionFrames.ForEach(frame => frame.SetLocker());

    void OnGameModeChanged()
    {
        modeButtonGroup.SelectedIndex = Math.Max((int)GameData.Mode - 1, 0);

        // The first button starts selected, so choosing it for an unknown mode reports no change.
        if (GameData.Mode == GameData.GameMode.Unknown)
            OnGameModeSelect(modeButtonGroup);
        UpdateGameModeButtons();
    }

    static void OnGameModeSelect(ToggleGroup group)
    {
        if (BtnIndexToGameMode(group.SelectedIndex) is var mode && mode != GameData.Mode)
            GameData.Mode = mode;
    }

    void UpdateGameModeButtons()
    {
        if (GameData.gameModes.Count == 0)
            return;
        foreach (var (index, button) in modeButtonGroup.Toggles.Index())
            button.SceneObject.IsActive = GameData.gameModes.Contains(BtnIndexToGameMode(index));
        modeButtonGroup.SceneObject.IsActive = modeButtonGroup.Toggles.Count(button => button.SceneObject.IsActive) > 1;
    }
}
