using static Jorvat.Game.Data.VehicleInfo;

namespace Jorvat.Game.Data;

public sealed partial class TankModuleInfos
{
    /// <summary>Which parameters one module raises and what its levels cost; the same for every vehicle.</summary>
    public sealed class Module
    {
        public ModuleType type;
        public VehicleParameter primaryParameter;
        public VehicleParameter secondaryParameter;
        public float priceRatio;
        public float[] prices = [];

        public static Module FromDictionary(Dictionary<string, object?> node)
        {
            var reader = new JsonPrefs(node);
            return new Module
            {
                type = Enum.Parse<ModuleType>(reader.ValueString("type")),
                primaryParameter = Enum.Parse<VehicleParameter>(reader.ValueString("primaryParameter")),
                secondaryParameter = Enum.Parse<VehicleParameter>(reader.ValueString("secondaryParameter")),
                priceRatio = reader.ValueFloat("priceRatio"),
                prices = Floats(reader, "prices"),
            };
        }

        /// <summary>Silver for a level; one past the table costs what the last one does.</summary>
        public int GetPrice(int level) =>
            prices.Length == 0 ? 0 : (int)(prices[Math.Clamp(level, 1, prices.Length) - 1] * priceRatio);
    }
}
