namespace Jorvat.Game.Analytics;

public sealed partial class MetricsWrapper
{
    /// <summary>One label of an event's tree.</summary>
    public sealed class TreeNode(string value, TreeNode? parent)
    {
        public string Value => value;
        public TreeNode? Parent => parent;
        public List<TreeNode> Children { get; } = [];

        public static Dictionary<string, object?> MapOf(List<TreeNode> nodes) =>
            nodes.ToDictionary(node => node.Value, object? (node) => node.GetFormattedNode());

        public TreeNode Add(string label)
        {
            Children.Add(new(label, this));
            return Children[^1];
        }

        /// <summary>The list of the children's labels if they are all leaves, and otherwise a map.</summary>
        public object GetFormattedNode() =>
            Children.Exists(child => child.Children.Count > 0)
                ? MapOf(Children)
                : Children.ConvertAll(child => child.Value);
    }
}
