using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;

namespace Jorvat.Game.Analytics;

public sealed partial class MetricsWrapper
{
    /// <summary>Builds an event's tree of labels. An event in which a label is missing is dropped.</summary>
    public sealed class ReportEventData(string eventName)
    {
        readonly List<TreeNode> Nodes = [];
        readonly Stack<TreeNode> m_Stack = [];
        bool lacksLabel;

        static string BattleName => $"{GameData.Mode}{GameManager.CurrentMap}";

        /// <param name="value">A text, a number, a boolean, or a member of an enumeration, which gives its friendly text.</param>
        public ReportEventData Begin(object? value)
        {
            if (m_Stack.TryPeek(out var open))
                m_Stack.Push(open.Add(LabelOf(value)));
            else
            {
                Nodes.Add(new(LabelOf(value), null));
                m_Stack.Push(Nodes[^1]);
            }
            return this;
        }

        public ReportEventData BeginBattleInfo() => Begin(BattleName);

        public ReportEventData BeginServerCodeCause(Response response) =>
            Begin($"Server code: {response.HttpStatusCode}, cause: {response.error}");

        public ReportEventData BeginRewardTypeValue(Entity entity)
        {
            var (kind, amount) =
                entity.type == EntityTypes.money
                    ? ((Enum)entity.price.currency, entity.price.value)
                    : (entity.type, entity.amount);
            return Begin($"{kind.ToFriendlyString()} {(entity.id > 0 ? $"id {entity.id}" : "")}, amount: {amount}");
        }

        public ReportEventData BeginRewardTypeValue(ProfileInfo.Price price) =>
            Begin($"{price.currency}, {price.LocalizedValue}");

        /// <summary>Adds a leaf under the open node, labelled as by <see cref="Begin"/>.</summary>
        public ReportEventData Add(object? value)
        {
            m_Stack.Peek().Add(LabelOf(value));
            return this;
        }

        public ReportEventData AddSale(int percent) => Add($"Sale: {percent}%");

        public ReportEventData AddLevel() => Add($"Level: {ProfileInfo.Level}");

        public ReportEventData AddUnitId() => Add($"Unit ID: {ProfileInfo.CurrentVehicle}");

        public ReportEventData AddProfileId() => Add($"Profile ID: {ProfileInfo.profileId}");

        public ReportEventData AddBattleInfo() => Begin("BattleType, Map").Add(BattleName).End().WithUnit().WithLevel();

        // These three add a closed node that holds its one leaf.
        public ReportEventData WithLevel() => Begin(ParameterLevel3.Level).AddLevel().End();

        public ReportEventData WithUnit() => Begin(ParameterLevel3.Unit).AddUnitId().End();

        public ReportEventData WithSale(int percent) => Begin(ParameterLevel3.Sale).AddSale(percent).End();

        public ReportEventData End()
        {
            m_Stack.Pop();
            return this;
        }

        public Dictionary<string, object?> ToDictionary() => TreeNode.MapOf(Nodes);

        /// <summary>Nodes that are still open are sent as they stand.</summary>
        public void Send()
        {
            if (lacksLabel)
                Log.Warning($"The event '{eventName}' lacks a label and is dropped.");
            else
                Instance.ReportEvent(eventName, ToDictionary());
        }

        string LabelOf(object? value)
        {
            lacksLabel |= value is null;
            return value is Enum member ? member.ToFriendlyString() : $"{value}";
        }
    }
}
