namespace Jorvat.Game.Ui;

public sealed partial class GUIPager
{
    /// <summary>A named set of objects that are switched on together.</summary>
    public sealed class Page
    {
        public required string name;
        public required SceneObject[] objects;

        /// <summary>Its objects are switched on for one frame at the start, so that their components are created.</summary>
        public bool awakeOnLoad;

        /// <summary>Carries the <see cref="IQueueablePage"/> of a page that comes through the queue.</summary>
        public SceneObject? queueablePage;
        public Template? template;
        public SceneObject? parentForInstantiating;
        public IInterfaceModule? pageActivityInterface;

        public int VoiceEventId { get; set; } = NoVoice;

        public bool Active
        {
            get;
            set
            {
                if (field == value)
                    return;
                field = value;
                foreach (var part in PresentObjects())
                    part.IsActive = value;
            }
        }

        internal IEnumerable<SceneObject> PresentObjects()
        {
            foreach (var part in objects)
                if (part == null)
                    DT.LogError("Page {0} has lost one of its objects.", name);
                else
                    yield return part;
        }
    }
}
