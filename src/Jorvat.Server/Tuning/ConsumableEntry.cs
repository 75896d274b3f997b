using Jorvat.Server.Players;

namespace Jorvat.Server.Tuning;

/// <summary>A consumable as the shop sees it. What it does in battle is the client's business.</summary>
sealed record ConsumableEntry(int Id, int AvailabilityLevel, bool IsHidden, bool IsVip, Money Price, int CountToBuy);
