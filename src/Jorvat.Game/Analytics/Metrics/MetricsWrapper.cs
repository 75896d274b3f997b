namespace Jorvat.Game.Analytics;

/// <summary>The place of a second analytics service among the game's services. It reports nothing for now.</summary>
public sealed class MetricsWrapper : Component;
