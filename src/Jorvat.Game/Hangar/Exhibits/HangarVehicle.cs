using System.Globalization;
using Jorvat.Game.Data;

namespace Jorvat.Game.Hangar;

/// <summary>A vehicle's place in the showroom. Its object is named "id_Tank_name".</summary>
public sealed class HangarVehicle : Component
{
    public VehicleInfo info = new();

    public VehicleInfo Info => info;
    public int IdFromObjectName => int.Parse(SceneObject.Name.Split('_')[0], CultureInfo.InvariantCulture);

    /// <summary>The third group of the name, which may hold underscores itself.</summary>
    public string TechnicalName
    {
        get
        {
            if (!GameData.IsGame(Game.Morvane | Game.Istrel | Game.Jorvat))
                return "";
            if (SceneObject.Name.Split('_', 3) is [_, _, var name])
                return name;
            Log.Error($"Wrong template name <{SceneObject.Name}>! The name must have 3 groups, separated by '_' ");
            return "";
        }
    }

    public SceneObject? Body => SceneObject.Child("Body") ?? SceneObject.Child("Mesh");
    public MeshRenderer? BodyRenderer => Body?.GetBelow<MeshRenderer>();
}
