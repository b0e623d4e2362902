/*
 * Entering an empty socket is what sets the tissue to work. On the target slot of a face it takes
 * off make-up, lip colour, stickers and a facial; on a pet's wear slot it clears visible dirt.
 * Only when something was there to remove does wasUsed become true, and then the sound, the
 * sparkle and the used picture follow. Coming back from the pool turns all that round. WashFace is
 * also called from outside, without any tissue.
 */
namespace Wrenfold.Extensions;

/// <summary>A tissue that wipes one face clean, or one animal, and is used up after that.</summary>
public sealed class WFEMakeupRemover : WFInteractive
{
    const string Facial = "Facial";
    static readonly string[] petSlots = [@"Pets\PetWearOutfit", @"Pets\PetWearCollar"];

    /// <summary>The slot of a face that it wipes.</summary>
    public WFTagsDefinitions.SensitiveType target = new();

    /// <summary>What shows once it is used.</summary>
    public SceneObject? used;
    public SoundClip? sound;
    public WFEInstantiateParticleSystem? effect;
    public float removeFacialDuration = 0.5f;
    public bool wasUsed;
    WFSprites? sprites;

    protected override void Started()
    {
        // Without a used picture or sprites of its own there is nothing to switch between, so the
        // tissue turns itself off.
        if (used.Live() == null || !FillFromCildren(out sprites))
        {
            Enabled = false;
            return;
        }
        var draggable = GetObject<WFDraggableObject>();
        Log.Info($"TISSUE ==={draggable}");
        if (draggable == null)
        {
            Log.Info($"TISSUE {Name} is null", this);
            return;
        }
        Things.Hear(this, draggable, gone: WFEMakeupRemover_OnDestroyEvent);
        foreach (var slot in petSlots) NoticeOnly(draggable, slot);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    /// <summary>It hovers over the slots of animals, but none of them takes it in.</summary>
    static void NoticeOnly(WFDraggableObject draggable, string slot)
    {
        // The part after the backslash is compared, so "Pets\PetWearOutfit" gives "PetWearOutfit".
        // A name without a backslash would stay whole, as IndexOf gives -1 and the cut starts at
        // 0.
        var word = slot[(slot.IndexOf('\\') + 1)..];
        if (Array.Exists(draggable.socketTags, tag => tag.socketTag.name.Contains(word, StringComparison.OrdinalIgnoreCase))) return;
        draggable.socketTags = [.. draggable.socketTags, new(new(slot), Vector2.Zero, 0, true)];
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        // A slot that holds something is passed over, so a pet's outfit or collar keeps the tissue
        // from working there.
        if (wasUsed || socket.Count > 0) return;
        // A clean face gives false, and the tissue stays fresh for the next one.
        if (socket.socketTag == target && socket.Object.FirstAbove<WFECharacterController>() is { } person) wasUsed = Wipe(person);
        if (!wasUsed && socket.socketTag.name.Contains("petwear", StringComparison.OrdinalIgnoreCase)
            && socket.Object.FirstAbove<WFEPetController>() is { } pet && pet.dirtPatterns.Live() is { Active: true })
        {
            pet.ResetDirtPatterns();
            wasUsed = true;
        }
        if (wasUsed) ShowUse();
    }

    /// <summary>Make-up and lipstick; false when there is neither.</summary>
    internal static bool WashFace(WFECharacterController person)
    {
        var look = person.visualData;
        // Noted before the flags are cleared below, since the answer depends on them.
        var found = look.isMakeupChanged || look.isLipsColorChanged;
        // Only the alpha goes to 0, while lips get back the colour they had before.
        if (look.isMakeupChanged && look.makeupRenderer.Live() is { } makeup) makeup.Color = makeup.Color with { A = 0 };
        if (look.isLipsColorChanged && person.Object.FirstBelow<WFEEmotions>()?.exterior.Live() is { } lips) lips.Color = look.originalLipsColor;
        look.isMakeupChanged = look.isLipsColorChanged = false;
        return found;
    }

    /// <summary>Takes off all that is on a face; false when there is nothing.</summary>
    bool Wipe(WFECharacterController person)
    {
        var found = WashFace(person);
        // Stickers are looked for below the make-up only; those elsewhere on the person stay.
        foreach (var sticker in person.visualData.makeupRenderer.Live()?.Object.AllBelow<WFESticker>() ?? [])
        {
            sticker.DestroyMe();
            found = true;
        }
        // Without a facial, the answer is whether make-up, lip colour or a sticker was found.
        if (person.Object.AllBelow<WFEDataHolder>().Find(static one => one.strings == Facial) is not { } facial) return found;
        // The facial fades over removeFacialDuration and goes at the end, but the tissue counts as
        // used at once.
        Glide.Alpha(this, facial.Object, 0, removeFacialDuration, Ease.Linear, () => Facial_FadeOutComplete(facial.Object));
        return true;
    }

    void Facial_FadeOutComplete(SceneObject go)
    {
        // What somebody has put on can be put on again.
        if (go.Live()?.First<WFDraggableObject>() is { } thing) thing.DestroyMe();
        else go.Live()?.Remove();
    }

    void ShowUse()
    {
        WFSoundManager.Instance?.Play(sound);
        if (effect.Live()?.particleSys.Live() is { } sparkle)
        {
            foreach (var display in sparkle.Object.AllBelow<ParticleDisplay>())
            {
                display.SortingLayer = SortingLayer.S_DRAGGABLE;
                display.SortingOrder = 0;
            }
            sparkle.Play();
        }
        SetSprites(false);
    }

    /// <summary>
    /// True shows the fresh tissue, false the used one.
    /// </summary>
    public void SetSprites(bool value)
    {
        if (sprites.Live()?.MainSprite is { } fresh) fresh.Enabled = value;
        if (used.Live() is { } picture) picture.Active = !value;
        if (GetObject<WFDraggableObject>()?.Physics is not { } physics) return;
        // The colliders come after the pictures have been switched, so that they are updated for
        // the one now showing.
        physics.UpdateDragCollider(true, true);
        physics.UpdateSupportCollider();
    }

    /// <summary>It comes back from the pool as a fresh one.</summary>
    void WFEMakeupRemover_OnDestroyEvent(object sender)
    {
        // Left at true, this would make the tissue ignore every socket after its return.
        wasUsed = false;
        SetSprites(true);
    }
}
