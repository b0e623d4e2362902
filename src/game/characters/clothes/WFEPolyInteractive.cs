namespace Wrenfold.Extensions;

/// <summary>
/// A thing of several forms: flowers that are a wreath on a head and a chain around a neck. The kind of socket chooses the
/// form. The behaviours of the forms stand after this one on the same object, so that they hear what it has switched on.
/// </summary>
public sealed class WFEPolyInteractive : WFInteractive
{
    public enum PreviewType
    {
        None,
        /// <summary>The held thing itself takes on the form.</summary>
        Simple,
        /// <summary>The form shows in its place, and the held thing is faint.</summary>
        Faded,
    }

    [Record]
    public sealed class InteractiveModule
    {
        public WFTagsDefinitions.SensitiveType socketTag = new();

        /// <summary>How the form behaves; if content does not say, like what is worn in such a place.</summary>
        public WFInteractive? interactive;

        /// <summary>The pictures of this form.</summary>
        public SceneObject? pictures;
        public PreviewType preview;

        public void Set(bool active, bool preview)
        {
            if (!preview && interactive.Live() is { } behaviour) behaviour.Enabled = active;
            if (pictures.Live() is not { } shown) return;
            shown.Active = active;
            Fade.Set(shown, 1);
        }

        public void Init(SceneObject thing)
        {
            interactive = interactive.Live() ?? thing.All<WFInteractive>().Find(IsWornThere);
            var picture = pictures.Live()?.First<SpriteDisplay>();
            if (interactive is WFEClothItem cloth) cloth.SetSpriteRenderer(picture);
            else if (interactive is WFELegCast cast) cast.SetRenderer(picture);
        }

        bool IsWornThere(WFInteractive behaviour) => behaviour switch
        {
            WFEClothItem cloth => cloth.CheckSocket(socketTag.name),
            WFEShoes or WFELegCast => socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharShoes),
            _ => false,
        };
    }

    /// <summary>What shows while it has no form. Not the main picture of the draggable, which is never seen.</summary>
    public SceneObject? renderer;
    public List<InteractiveModule> modules = [];

    readonly GhostCopy preview;
    Vector2 draggableOffset;
    int previewed = -1;

    /// <summary>The form that it has; -1 for none.</summary>
    [Stored] int current = -1;

    public WFEPolyInteractive() => preview = new(this, dims: 2, brightens: 2);

    WFDraggableObject Draggable => GetObject<WFDraggableObject>()!;

    protected override void Created()
    {
        base.Created();
        if (renderer.Live() is { } free && Draggable.Sprites?.MainSprite.Live()?.Object == free)
            WFCDebugLogDisplayer.OwnPrinterError($"<b><color=red>The Polyinteractive's Renderer ({free.Name}) cannot be the same with the Draggable's Sprites.MainSprite on {Name}!</color></b>", this);
        draggableOffset = Draggable.PointerOffset;
        SocketFilter.Refuse(this, Draggable, FitsNobodyThere);
        if (modules.Count == 0) Enabled = false;
    }

    protected override void Started()
    {
        foreach (var module in modules) module.Init(Object);
        // What was worn in the evening keeps the touch area that it had on its wearer.
        Set(current, isPreview: current >= 0);
    }

    protected override void Removed()
    {
        base.Removed();
        preview.End();
    }

    /// <summary>It has a form for such a place, but not for this wearer: no baby swims in a child's tail.</summary>
    bool FitsNobodyThere(WFSocket socket) => GetIndex(socket) < 0 && modules.Exists(module => module.socketTag == socket.socketTag);

    /// <summary>The first form for a kind of socket that fits there; -1 for none.</summary>
    public int GetIndex(WFSocket socket) =>
        modules.FindIndex(module => module.socketTag == socket.socketTag && module.interactive switch
        {
            WFEClothing outfit => !outfit.ShouldIgnoreSocket(socket),
            WFEPetWearable wearable => !wearable.ShouldIgnoreSocket(socket),
            _ => true,
        });

    public void Set(int index, bool isPreview)
    {
        foreach (var module in modules) module.Set(false, false);
        if (Draggable.Sprites?.MainSprite.Live() is { } main) main.Object.Active = false;
        if (renderer.Live() is { } free) free.Active = index < 0;
        current = index;
        if (index >= 0) modules[index].Set(true, false);
        Scale = Vector2.One;
        preview.Brighten(renderer);
        if (!isPreview) Draggable.Physics.Refit();
        DisableFoldedStates();
    }

    /// <summary>The free picture stands for the folded ones.</summary>
    void DisableFoldedStates()
    {
        foreach (var module in modules)
            if ((module.interactive.Live() switch { WFEClothing outfit => outfit.folded, WFEPetWearable wearable => wearable.folded, _ => null }).Live() is { } folded) folded.Active = false;
    }

    WFInteractive? Form => current >= 0 ? modules[current].interactive.Live() : null;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        Draggable.PointerOffset = draggableOffset;
        // Fastened to a leg, it is in no socket that could let it go.
        Form?.ForceOnPointerDown(sender, position, true);
        Set(-1, false);
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        var index = GetIndex(socket);
        if (index < 0) return;
        switch (modules[index].preview)
        {
            case PreviewType.Simple:
                Set(index, true);
                break;
            case PreviewType.Faded:
                previewed = index;
                GeneratePreview(index, socket, true);
                preview.Dim(renderer);
                break;
        }
    }

    void GeneratePreview(int index, WFSocket socket, bool active)
    {
        switch (modules[index].interactive.Live())
        {
            case WFEClothItem cloth:
                cloth.ActAsPreview(socket, active);
                break;
            case WFEShoes shoes:
                shoes.ActAsPreview(socket, active);
                break;
            case WFELegCast cast when active:
                cast.Preview_Set(socket);
                break;
            case WFELegCast cast:
                cast.Preview_Reset();
                break;
            default:
                preview.End();
                if (!active || modules[index].pictures.Live() is not { } pictures) break;
                foreach (var held in socket.DraggablesList) preview.Hide(held.Object);
                preview.Show(Draggable, pictures, socket.Object, Draggable.ContainsSocketTag(socket.socketTag));
                break;
        }
    }

    protected override void OnOverSocketDrag(object sender, WFSocket socket)
    {
        if (previewed >= 0 && modules[previewed].interactive.Live() is WFELegCast cast) cast.Preview_Update();
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (previewed >= 0) GeneratePreview(previewed, socket, false);
        previewed = -1;
        if (!Draggable.HaveASocketParent()) Set(-1, false);
        preview.Brighten(renderer);
    }

    /// <summary>Its form is not switched on yet, but has to hear this.</summary>
    protected override void OnBeforeSocketReceive(object sender, WFSocket socket)
    {
        if (GetIndex(socket) is >= 0 and var index) modules[index].interactive.Live()?.ForceOnBeforeSocketReceive(sender, socket, true);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        Set(GetIndex(socket), false);
        WFUtilities.SocketTagTransform(socket, Draggable, disableDragCollider: false);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        var form = Form;
        if (form is WFELegCast { IsWorn: true }) return;
        Set(-1, false);
        // Switched off by now, it would not hear that it was taken off.
        form?.ForceOnRemovedFromSocket(sender, socket, true);
    }
}
