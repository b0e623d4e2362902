/*
 * Lends its pictures to a seed bed and then watches that bed. A tap runs PlantSeedling, which
 * fills in the bed's fields; from then on Frame reads them each frame to hide the seedling and to
 * open the scissor socket once the bush is grown. Holding scissors there long enough sets
 * WasTrimmed, whose event changes the picture.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>A seedling beside a bed. Touched when that is dug and empty, it grows there into a bush, which scissors cut into a shape.</summary>
public sealed class WFCGrandparentsBushSeedling : WFBehaviour
{
    const float Cutting = 0.8f;

    public Vector3 plantDefaultScale;
    [Unsaved] public WFClickableObject? clickable;
    [Unsaved] public WFSocket? seedHoleSocket;
    [Unsaved] public SpriteDisplay? spriteRenderer;
    [Unsaved] public WFEInstantiateParticleSystem? ps;
    public WFESeedHole? seedHole;

    /// <summary>Where the scissors are held, while there is something to cut.</summary>
    public WFSocket? scissorHoverSocket;
    public SoundClip? plantingSound, trimmingSound;
    public Sprite[] growSprites = [], cutSprites = [];
    public bool wasTrimmed;
    public event Action? OnTrimmed;

    /// <summary>
    /// planted holds the seedling's own collider while the bed has a plant, notGrown the scissor
    /// socket's while there is nothing to cut.
    /// </summary>
    readonly WorkLock planted, notGrown;

    public WFCGrandparentsBushSeedling() => (planted, notGrown) = (new(this), new(this));

    public bool WasTrimmed
    {
        get => wasTrimmed;
        // Only true raises the event. PlantSeedling resets the field directly.
        set
        {
            wasTrimmed = value;
            if (value) OnTrimmed?.Invoke();
        }
    }

    protected override void Started()
    {
        spriteRenderer = Object.AllBelow<SpriteDisplay>(inactiveToo: true).FirstOrDefault();
        FillFromCildren(out ps);
        Fill(out clickable);
        Taps.Hear(this, clickable, Touch, TapMoment.Release);
        OnTrimmed += TrimmBush;
        seedHoleSocket = seedHole.Live()?.Object.First<WFSocket>();
        // Keeps seed bags out of this bed, so that it is planted by touching the seedling.
        if (seedHoleSocket.Live() is { } socket) SocketFilter.Refuse(this, socket, IgnoreSeedBag);
        Sockets.HearOver(this, scissorHoverSocket, hold: Cut);
    }

    static bool IgnoreSeedBag(WFDraggableObject thing) => thing.Object.Has<WFESeedBag>();

    /// <summary>The bed has no events: what shows here follows it.</summary>
    protected override void Frame()
    {
        if (seedHole.Live() is not { } bed) return;
        if (bed.plantPreview.Live() is { Object.Active: true } preview) preview.Object.Active = false;
        EnableSeedling(!bed.hasPlant);
        // Dead, unfinished and already cut bushes keep the socket locked. Busy is asked first
        // because this runs every frame and one Take is enough.
        if (bed.hasPlant && bed.isGrown && !bed.isDead && !wasTrimmed) notGrown.Release();
        else if (!notGrown.Busy) notGrown.Take(scissorHoverSocket.Live()?.Collider);
    }

    void EnableSeedling(bool state)
    {
        spriteRenderer.Live()?.Object.Active = state;
        if (state) planted.Release();
        else if (!planted.Busy) planted.Take(Object.First<Collider>());
    }

    void Touch()
    {
        if (seedHole.Live() is { isPlowed: true, hasPlant: false }) PlantSeedling();
    }

    public void PlantSeedling()
    {
        WFSoundManager.Instance?.Play(plantingSound, is3D: true, target: Transform);
        ps.Live()?.Play();
        wasTrimmed = false;
        var bed = seedHole!;
        bed.plantDefaultScale = Vector3.One;
        (bed.currentGrowthSprite, bed.localGrowSprites, bed.growBySprites) = (0, [.. growSprites], true);
        // Growth starts at index 0, so the first picture is put on by hand; growSprites must not
        // be empty.
        bed.plant!.Sprite = growSprites[0];
        bed.plant.Object.Active = true;
        // From the next Frame on, hasPlant hides the seedling and locks its collider.
        bed.hasPlant = bed.isFlowerless = true;
    }

    void Cut(object sender, WFDraggableObject tool, Vector2 position)
    {
        // A hold of 0.5 seconds is too short, 0.8 cuts. The wasTrimmed check keeps the same hold
        // from cutting twice.
        if (wasTrimmed || !tool.Object.Has<WFEScissors>() || scissorHoverSocket!.GetHoverData(tool)?.hoverTime < Cutting) return;
        WFSoundManager.Instance?.Play(trimmingSound);
        WasTrimmed = true;
    }

    /// <summary>
    /// Hangs on the event, so setting WasTrimmed from elsewhere changes the picture as well.
    /// </summary>
    void TrimmBush() => seedHole!.plant!.Sprite = Chance.Pick(cutSprites);
}
