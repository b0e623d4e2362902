/*
 * Each tap flips a switch that starts the looping wind sound and a flicker between two pictures,
 * or stops both and restores the picture and place the sock had at the start.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>A windsock. After a tap it flutters, until the next one.</summary>
public sealed class WFCFireStationWindShock : WFBehaviour
{
    static readonly Vector2 first = new(0.956f, 1.769f), second = new(0.966f, 1.769f);

    public Sprite? Sprite1, Sprite2;

    /// <summary>Seconds from one picture to the other.</summary>
    public float FlickerTime = 0.15f;
    public SoundClip? sound;

    protected override void Started()
    {
        if (Object.FirstBelow<SpriteDisplay>() is not { } sock) return;
        var (still, place) = (sock.Sprite, sock.Transform.LocalPosition.Flat());
        var (fluttering, wind) = (new OneRun(this), new OwnedSound(this, sound, loop: true));
        var isOn = new TapSwitch(this, Object.First<WFClickableObject>(), false, on =>
        {
            wind.Set(on);
            if (on) fluttering.Start(BeginFlicker());
            else Rest();
        });
        SaveCare.Of(this).Settle(() => isOn.Set(false));

        void Rest()
        {
            fluttering.Stop();
            Show(still, place);
        }

        void Show(Sprite? picture, Vector2 at)
        {
            if (sock.Live() == null) return;
            sock.Sprite = picture;
            // Only x and y change with the picture; the sock keeps its own depth.
            sock.Transform.LocalPosition = at.At(sock.Transform.LocalPosition.Z);
        }

        Steps BeginFlicker()
        {
            while (true)
            {
                yield return FlickerTime;
                // The wait comes first, so the resting picture stays for one more FlickerTime. Any
                // picture other than Sprite1 leads to Sprite1, so the flicker begins there unless
                // the sock already rests on it.
                if (sock.Sprite == Sprite1) Show(Sprite2, second);
                else Show(Sprite1, first);
            }
        }
    }
}
