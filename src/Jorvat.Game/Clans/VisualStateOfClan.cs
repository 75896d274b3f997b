using Jorvat.Game.Ui;

namespace Jorvat.Game.Clans;

/// <summary>Objects of a clan's row that are shown in certain states.</summary>
public sealed record VisualStateOfClan(ClanVisualState[] states, SceneObject[] objectsToActivate)
    : VisualState<ClanVisualState>(states, objectsToActivate);
