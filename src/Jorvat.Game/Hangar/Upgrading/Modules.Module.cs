using Jorvat.Game.Data;
using ModuleType = Jorvat.Game.Data.TankModuleInfos.ModuleType;

namespace Jorvat.Game.Hangar;

public sealed partial class Modules
{
    /// <summary>The part of a model that stands for one level of one module.</summary>
    public sealed record Module(ModuleType type, int level, SceneObject meshObject)
    {
        const float OUTLINE_WIDTH = 0.0025f;

        /// <summary>In the renderer's own measure: about five pixels at 1080 lines.</summary>
        const float DrawnWidth = 0.03f;
        static readonly Color OUTLINE_COLOR = new(0.92f, 0.54f, 0.16f);

        // The outline lies over the materials, so paint can change under it.
        MaterialValues Look => meshObject.Require<MeshRenderer>().Overrides;

        /// <summary>Reads a name such as "Module_gun_level_C".</summary>
        public static Module Parse(SceneObject part)
        {
            var words = part.Name.Split('_');
            var type = words[1] switch
            {
                "gun" => ModuleType.Cannon,
                "recharge" => ModuleType.Reloader,
                "armour" or "armor" => ModuleType.Armor,
                "engine" => ModuleType.Engine,
                "shield" => ModuleType.Tracks,
                _ => ModuleType.None,
            };
            return new(type, char.ToUpperInvariant(words[3][0]) - 'A' + 1, part);
        }

        public bool CheckOwnship(int vehicleId) =>
            ProfileInfo.vehicleUpgrades.GetValueOrDefault(vehicleId)?.GetModuleLevel(type) >= level;

        public void SetActive(bool active) => meshObject.IsActive = active;

        public void SetOutline(bool enabled)
        {
            Look.SetFloat(MaterialKeys.Outline, enabled ? OUTLINE_WIDTH : 0);
            Look.SetFloat(MaterialKeys.OutlineWidth, DrawnWidth);
            SetOutlineAlpha(1);
        }

        public void SetOutlineAlpha(float value) =>
            Look.SetColor(MaterialKeys.OutlineColor, OUTLINE_COLOR.WithAlpha(value));
    }
}
