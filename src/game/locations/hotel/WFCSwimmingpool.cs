using System.Globalization;

namespace Wrenfold.Custom.Hotel;

/// <summary>
/// A pool in sections. Whoever is put into one makes a splash; grown-ups stand on its floor, and children and whatever has a float
/// come up to the water line. A tap on the water splashes.
/// </summary>
public sealed partial class WFCSwimmingpool : WFBehaviour
{
    const int BeforeAll = 30000, Dripping = 12000;
    const float RingDepth = 0.1f;

    public SoundClip? splashSound;
    public SceneObject? splashParticle;

    /// <summary>The water before and behind those who swim; their orders tell how far in front a splash is.</summary>
    public RComponent[] waterSprite = [];

    /// <summary>What keeps away from the ends of a floor, and how deep a floating thing lies in the water.</summary>
    public float offset, floatoffset;

    /// <summary>Of each section: its floor, its place, and the height of its water line in the world.</summary>
    public WFPlacementCollider[] colliders = [];
    public WFSocket[] socket = [];
    public float[] waterLevel = [];

    /// <summary>Shares of the two movements in a second: into the water, and up again to the line.</summary>
    public float speed1, speed2;

    /// <summary>How far beyond the line the first one goes.</summary>
    public float jumpOffset;
    public bool nofloat;

    readonly List<int> orders = [];
    WFEInstantiateParticleSystem? particle;
    SortGroup? sr;
    OwnedSound? aud;

    /// <summary>The order of the foremost water.</summary>
    public int cut => orders.Count > 0 ? orders[^1] : 0;

    protected override void Started()
    {
        particle = Object.FirstBelow<WFEInstantiateParticleSystem>();
        sr = particle.Live()?.Object.First<SortGroup>();
        aud = new(this, splashSound, positional: false);
        foreach (var water in waterSprite)
            if (water.GetTarget<SpriteDisplay>() is { } surface) orders.Add(surface.SortingOrder);
        orders.Sort();
        Touches.Hear(this, Object.FirstBelow<WFClickableObject>(), down: HandleClick);
        foreach (var one in socket) Sockets.Hear(this, one, HandleRecieve, HandleRemove);
        // Nobody is left in the air or under water over night.
        SaveCare.Of(this).Settle(Settle);
    }

    public int GetIndex(WFSocket so) => Array.FindIndex(socket, place => place == so);

    void HandleRecieve(object sender, WFDraggableObject draggable)
    {
        if (GetIndex((WFSocket)sender) is not (>= 0 and var i)) return;
        Splash(new(draggable.WorldPositionX, waterLevel[i], 0), colliders[i].Order + 1, playSound: true);
        if (Floats(draggable, i)) Animate(draggable, waterLevel[i], HasFloater(draggable.Transform));
        else StandOn(draggable, ((WFSocket)sender).WorldPositionY);
    }

    bool Floats(WFDraggableObject thing, int section)
    {
        var isCandidate = thing.Object.First<WFECharacterController>() is { } person ? person.bodyType != CharacterBodyType.Adult : HasFloater(thing.Transform) != null;
        return isCandidate && !nofloat && IsCovered(thing, section);
    }

    /// <summary>The water is deep enough for it to swim.</summary>
    bool IsCovered(WFDraggableObject thing, int section) =>
        thing.WorldPositionY - thing.Physics.SupportBottom - floatoffset < waterLevel[section] - colliders[section].WorldPositionY;

    static void StandOn(WFDraggableObject thing, float ground) => thing.WorldPositionY += ground - thing.Physics.SupportBottom;

    void HandleRemove(object sender, WFDraggableObject wfo) => StopAnimate(wfo);

    /// <summary>What keeps it up: itself, or a ring somewhere on it.</summary>
    public static WFDraggableObject? HasFloater(Transform thing)
    {
        if (thing.Object.Tag.Contains("floater", StringComparison.OrdinalIgnoreCase)) return thing.Object.First<WFDraggableObject>();
        foreach (var child in thing.Children)
            if (child.Object.Active && HasFloater(child) is { } found) return found;
        return null;
    }

    static string TagOf(WFDraggableObject thing) => "floating" + thing.Object.InstanceNumber.ToString(CultureInfo.InvariantCulture);

    public void Animate(WFDraggableObject wfo, float posY, WFDraggableObject? colac) =>
        TaggedRoutines.Run(TagOf(wfo), YMove(wfo, posY, colac == wfo ? null : colac));

    public void StopAnimate(WFDraggableObject? wfo)
    {
        if (wfo != null) TaggedRoutines.Stop(TagOf(wfo));
    }

    /// <summary>Into the water, and up again until the thing, or its ring, lies right.</summary>
    Steps YMove(WFDraggableObject wfo, float posy, WFDraggableObject? colac)
    {
        wfo.StopAll();
        wfo.Physics.Kinematic = true;
        var start = wfo.WorldPositionY;
        for (var t = 0f; t < 1;)
        {
            t = MathF.Min(1, t + Clock.FrameTime * speed1);
            wfo.WorldPositionY = Maths.Blend(start, posy + jumpOffset, t);
            yield return Wait.Frame;
            if (this.Live() == null || wfo.Live() == null) yield break;
        }
        start = wfo.WorldPositionY;
        var end = RestHeight(wfo, posy, colac);
        for (var t = 0f; t < 1;)
        {
            t = MathF.Min(1, t + Clock.FrameTime * speed2);
            wfo.WorldPositionY = Maths.Blend(start, end, t);
            yield return Wait.Frame;
            if (this.Live() == null || wfo.Live() == null) yield break;
        }
    }

    /// <summary>A ring lies on the water, however deep those without one swim: nobody's face gets under it.</summary>
    float RestHeight(WFDraggableObject thing, float line, WFDraggableObject? ring) => line + thing.WorldPositionY
        - (ring.Live()?.Sprites?.MainSprite is { } round ? round.Bounds.Bottom + RingDepth : thing.Physics.SupportBottom + DepthOf(thing));

    /// <summary>Babies are too small to swim as deep as children.</summary>
    float DepthOf(WFDraggableObject thing) =>
        thing.Object.First<Creature>()?.Head is { } head ? MathF.Min(floatoffset, head.Bounds.Bottom - thing.Physics.SupportBottom) : floatoffset;

    void Settle()
    {
        for (var i = 0; i < socket.Length; i++)
            foreach (var swimmer in socket[i].Live()?.DraggablesList ?? [])
            {
                if (swimmer.Live() == null || !Floats(swimmer, i)) continue;
                StopAnimate(swimmer);
                var ring = HasFloater(swimmer.Transform);
                swimmer.WorldPositionY = RestHeight(swimmer, waterLevel[i], ring == swimmer ? null : ring);
            }
    }

    void HandleClick(object sender, Vector2 pos)
    {
        var o = WFUtilities.GetOrderByY(pos.Y);
        var order = BeforeAll;
        for (var i = 0; i < orders.Count - 1 && order == BeforeAll; i++)
            if (o == orders[i]) order = orders[i];
            else if (o > orders[i] && o < orders[i + 1]) order = orders[i + 1];
        Splash(pos.At(0), (order == -1 ? BeforeAll : order) + 1, playSound: true);
    }

    public void Splash(Vector3 pos, int sort, bool playSound)
    {
        if (playSound) PlaySound();
        if (particle.Live() is not { } drops) return;
        drops.Transform.Position = pos;
        drops.Play();
        if (sr.Live() is { } group) (group.SortingOrder, group.SortingLayer) = (sort, SortingLayer.S_INTERACTIVE);
    }

    public void PlaySound() => aud?.Play();

    public void HandleAdd(object sender, WFDraggableObject? wfo)
    {
        if (wfo != null) Splash(new(WFUtilities.CalculateBoundsFromRenderers(wfo).center.X, 0, 0), Dripping, playSound: false);
    }
}
