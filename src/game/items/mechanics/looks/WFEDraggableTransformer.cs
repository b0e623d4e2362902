namespace Wrenfold.Extensions;

/// <summary>
/// How a thing sits in a socket: another place, turn and size, or another object of it. For people that may depend on
/// their age, gender and posture. The first rule that fits counts.
/// </summary>
public sealed class WFEDraggableTransformer : WFBehaviour
{
    [Record]
    public sealed class DT_TransformModule
    {
        public bool checkCharacterBodyType;
        public CharacterBodyType bodyType;
        public bool checkCharacterGender;
        public CharacterGender characterGender;
        public bool checkCharacterState;
        public CharState characterState;
        public WFTagsDefinitions.SensitiveType socketTag = new();
        public Vector2 position;
        public float rotation;
        public float scale = 1;
        public WFSocketTag.FlipDirection flip;

        /// <summary>The thing does not go there at all.</summary>
        public bool ignoreThisSocket;

        /// <summary>Shown instead of the usual object.</summary>
        public SceneObject? go;

        internal bool Fits(WFECharacterController? person) =>
            (!checkCharacterBodyType || person?.bodyType == bodyType)
            && (!checkCharacterGender || person?.gender == characterGender)
            && (!checkCharacterState || person?.charState == characterState);
    }

    /// <summary>Changes the thing itself instead of its pictures.</summary>
    public bool applyAsOverride;
    public DT_TransformModule[] transformators = [];

    // How the thing and its pictures were before.
    public Vector2 oPosition, oPosition2;
    public float oRotation, oRotation2, oScale = 1, oScale2 = 1;
    public SceneObject? defaultGO;

    /// <summary>The thing shows a rule, so what it shows is not how it was before.</summary>
    [Stored] bool isChanged;
    WFDraggableObject? draggable;
    WFECharacterController? character;
    bool started;

    protected override void Created() => Fill(out draggable);

    protected override void Started()
    {
        if (draggable.Live() is not { } thing)
        {
            Log.Info($"<color=red><b>A WFDraggableTransformer needs a WFDraggableObject on {Name}</b></color>", this);
            return;
        }
        started = true;
        Things.Hear(this, thing, come: OnReceived, leave: OnRemoved);
        SocketFilter.Refuse(this, thing, IgnoreInterogation);
        if (!isChanged)
            foreach (var rule in transformators)
                if (rule.go.Live() is { } look) look.Active = false;
        SwitchedOn();
        // A copy that shows how it would look there is held by nobody.
        if (Name.Contains("(Preview)") && Object.Parent?.First<WFSocket>() is { } socket) OnReceived(this, socket);
    }

    protected override void SwitchedOn()
    {
        if (started && draggable.Live() is { } thing && thing.HaveASocketParent()) OnReceived(this, thing.CurrentSocketParent!);
    }

    protected override void Removed() => Follow(null);

    /// <summary>As if the socket had just taken it in.</summary>
    public void Apply(WFSocket socket) => OnReceived(this, socket);

    public DT_TransformModule? CheckBeforeTransform(WFSocket? socket)
    {
        if (transformators.Length == 0) Log.Info($"<color=red><b>WFEDraggableTrabsform needs at least one transformator set up on {Name}</b></color>", this);
        if (socket.Live() == null) return null;
        var person = socket!.Object.FirstAbove<WFECharacterController>();
        return Array.Find(transformators, rule => rule.socketTag == socket.socketTag && rule.Fits(person));
    }

    bool IgnoreInterogation(WFSocket socket) => CheckBeforeTransform(socket) is { ignoreThisSocket: true };

    void OnReceived(object sender, WFSocket socket)
    {
        SetOriginals();
        ChangeTransform(CheckBeforeTransform(socket), true);
        Follow(Wearer.Holding(socket).Character);
    }

    void OnRemoved(object sender, WFSocket socket)
    {
        ChangeTransform(CheckBeforeTransform(socket), false);
        Follow(null);
    }

    void Follow(WFECharacterController? person)
    {
        if (character.Live() is { } former) former.OnStateChanged -= CharacterStateChanged;
        character = person;
        if (person != null) person.OnStateChanged += CharacterStateChanged;
    }

    void CharacterStateChanged(CharState state)
    {
        if (draggable.Live() is { } thing && thing.HaveASocketParent()) ChangeTransform(CheckBeforeTransform(thing.CurrentSocketParent), true);
    }

    public void SetOriginals()
    {
        if (isChanged || draggable.Live() is not { Sprites: { } pictures } thing) return;
        (oPosition, oRotation, oScale) = (thing.LocalPosition, thing.LocalRotation, thing.Scale.X);
        (oPosition2, oRotation2, oScale2) = (pictures.LocalPosition, pictures.LocalRotation, pictures.Scale.X);
    }

    public void ChangeTransform(DT_TransformModule? transformer, bool apply)
    {
        if (draggable.Live() is not { Sprites: { } pictures } thing) return;
        if (apply && transformer != null)
        {
            isChanged = true;
            Place(applyAsOverride ? thing : pictures, transformer.position, transformer.rotation, transformer.scale);
            ShowUsual();
            Swap(transformer.go, defaultGO);
        }
        else if (!apply && isChanged)
        {
            isChanged = false;
            // What hung below its place stays at the finger that takes it from there.
            if (!applyAsOverride && thing.IsMoving) thing.PointerOffset += pictures.LocalPosition - oPosition2;
            if (thing.Object.Parent != null) Place(thing, oPosition, oRotation, oScale);
            Place(pictures, oPosition2, oRotation2, oScale2);
            ShowUsual();
        }
        thing.Physics.Refit();
    }

    static void Place(WFBehaviour part, Vector2 position, float turn, float scale) =>
        (part.LocalPosition, part.LocalRotation, part.Scale) = (position, turn, new(scale));

    void ShowUsual()
    {
        foreach (var rule in transformators) Swap(defaultGO, rule.go);
    }

    static void Swap(SceneObject? shown, SceneObject? hidden)
    {
        if (shown.Live() is not { } look || hidden.Live() is not { } former) return;
        former.Active = false;
        look.Active = true;
    }
}
