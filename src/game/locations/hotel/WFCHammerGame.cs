/*
 * A hammer with a known number that is over hitPoint starts the swing in blow, and the stroke down
 * calls Play with a random strength. YPlay then lights the lamps, blinks them and puts them out,
 * while busy holds the collider of the pad. Rest brings all of this back to the idle state, at the
 * start and before a save.
 */
using System.Globalization;

namespace Wrenfold.Custom.Hotel;

/// <summary>
/// A strength tester. A hammer over its pad swings by itself, and luck says how many lamps light up. A second hammer waits until the
/// first one follows its finger again.
/// </summary>
public sealed class WFCHammerGame : WFBehaviour
{
    /// <summary>
    /// YPlay uses the strength as a count of lamps, so rows needs at least this many.
    /// </summary>
    const int Strongest = 10, SwingOrder = 120;
    const float SwingTime = 1 / 6f, Lift = -50, WindUp = -120;

    public WFEInstantiateParticleSystem? starPart, smokePart, smoke1Part, smoke2Part;
    public WFSocket? hitPoint;

    /// <summary>The lamps, from the bottom up.</summary>
    public SceneObject[] rows = [];
    public WorldText? score;

    /// <summary>From 1 on every blow is as strong as this.</summary>
    public int testnum = -1;
    public WFTagsDefinitions.SensitiveType socketTag = new();
    public float hitRot = 32, maxRot = -100;
    public SoundClip? hit1, hit2, hit3, hit4;

    /// <summary>The numbers of hammers.</summary>
    public List<int> ids = [];

    /// <summary>From a striking hammer to the pad.</summary>
    public Vector2 offset;

    readonly Hold busy = new();
    Strike? blow;

    protected override void Started()
    {
        blow = new(this);
        AtEnd(busy.Release);
        // Dragging counts like entering, so a hammer that was turned away gets another try while
        // it is still over the pad.
        Sockets.HearOver(this, hitPoint, enter: HandleDragEnter, drag: HandleDragEnter);
        Rest();
        SaveCare.Of(this).Settle(Rest);
    }

    void Rest()
    {
        // The routine stops first, or it could light lamps again. Its own release of the pad is
        // then not reached, so that follows here.
        StopAll();
        busy.Release();
        Write(0);
        Light(0, rows.Length, false);
    }

    void HandleDragEnter(object sender, WFDraggableObject hammer, Vector2 position)
    {
        if (hammer.Object.First<WFEDataHolder>() is not { } data || !ids.Contains(data.ints) || hammer.Sprites is not { } pictures) return;
        // Three turns of a sixth of a second each bring the blow after half a second. Int leaves
        // out its upper bound, hence the + 1.
        if (!blow!.Start(hammer, pictures.Transform, hitPoint!.WorldPosition - offset,
            new(Lift, SwingTime), new(WindUp, SwingTime), new(hitRot, SwingTime) { Then = () => Play(Chance.Int(1, Strongest + 1)) },
            new(hitRot, 0.5f), new(0, SwingTime))) return;
        hammer.UpdateSorting(SwingOrder, SpriteLayer.S_INTERACTIVE);
    }

    public void Play(int num) => Run(YPlay(num));

    Steps YPlay(int num)
    {
        if (hitPoint.Live()?.Collider is { } pad) busy.Take(pad);
        smokePart.Live()?.Play();
        if (testnum >= 1) num = testnum;
        // The first arm that fits wins: 10 gives hit4, 8 and 9 hit3, 4 to 7 hit2, and less hit1.
        WFSoundManager.Instance?.Play(num switch { >= Strongest => hit4, >= 8 => hit3, >= 4 => hit2, _ => hit1 });
        for (var i = 0; i < num; i++)
        {
            rows[i].Active = true;
            Write((i + 1) * 100);
            yield return 0.1f;
        }
        if (num == Strongest)
        {
            starPart.Live()?.Play();
            smoke1Part.Live()?.Play();
            smoke2Part.Live()?.Play();
        }
        yield return 0.5f;
        for (var turn = 0; turn < 6; turn++)
        {
            // Odd turns are lit, so the lamps blink three times and end lit, ready to go out from
            // the top.
            Light(0, num, turn % 2 == 1);
            yield return 0.3f;
        }
        yield return 0.5f;
        for (var i = num - 1; i >= 0; i--)
        {
            rows[i].Active = false;
            yield return 0.1f;
        }
        Write(0);
        busy.Release();
    }

    void Light(int from, int to, bool lit)
    {
        for (var i = from; i < to; i++) rows[i].Active = lit;
    }

    void Write(int number) => score.Live()?.Text = number.ToString("000", CultureInfo.InvariantCulture);
}
