/*
 * Finds the ids of outside services by enum key in arrays set on the component. The first instance
 * created marks its scene object persistent and becomes Services; a later one destroys its own
 * scene object. A missing service gives null and a missing field an empty string, each with a
 * logged error.
 */
namespace Jorvat.Game.Scores;

/// <summary>The account and event ids of outside services.</summary>
public sealed class ServiceSettings : Component
{
    public required Service[] services;

    public static ServiceSettings? Services { get; set; }

    public Service? this[ServiceSettingsKeys.Service name]
    {
        get
        {
            // The first match wins, so a second entry with the same name is not reached.
            var service = Array.Find(services, service => service.name == name);
            if (service is null)
                DT.LogError("The service {0} is missing from the settings. Set it in the settings template.", name);
            return service;
        }
    }

    protected override void OnCreated()
    {
        if (Services != null)
            SceneObject.Destroy();
        else
        {
            SceneObject.IsPersistent = true;
            Services = this;
        }
    }

    public sealed class Service
    {
        public required ServiceSettingsKeys.Service name;
        public required Field[] fields;

        public string this[ServiceSettingsKeys.Field key]
        {
            get => Find(key)?.value ?? "";
            // When the field is missing nothing is written, and Find has already logged it.
            set => Find(key)?.value = value;
        }

        Field? Find(ServiceSettingsKeys.Field key)
        {
            var found = Array.Find(fields, field => field.name == key);
            if (found is null)
                DT.LogError("The field {0} of {1} is missing. Set it in the settings template.", key, name);
            return found;
        }
    }

    public sealed class Field
    {
        public required ServiceSettingsKeys.Field name;
        public required string value;
    }
}
