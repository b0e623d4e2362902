namespace Wrenfold.Custom.Hospital;

/// <summary>
/// Rows of good things behind glass. Two buttons choose a row, the third one lets something fall out of it into the tray,
/// and works again when that was taken. What was eaten or put away is in its row again.
/// </summary>
public sealed class WFCHospitalVendingMachine : WFBehaviour
{
    /// <summary>The real things, a spawner for each row.</summary>
    public WFClickSpawner?[] spawn = [];

    /// <summary>What shows behind the glass, row after row, as many in each as there are rows.</summary>
    public RObject[] items = [];
    public int spawnSize;
    public WFClickableObject? upButton, downButton, checkButton;

    /// <summary>What lies below it shows which row is chosen.</summary>
    public RObject display = new();
    public WFSocket? dropPoint;

    /// <summary>The flap before the empty tray.</summary>
    public Transform? door;
    public int spawnId;

    readonly WorkLock busy;
    readonly OneRun falling;
    SceneObject? product;
    OneShown? pictures;

    public WFCHospitalVendingMachine() => (busy, falling) = (new(this), new(this));

    Ring Rows => new(spawn.Length);

    protected override void Started()
    {
        if (display.Target is { } shown) pictures = new(shown.AllBelow<Transform>(inactiveToo: true).FindAll(part => part.Object != shown).ConvertAll<SceneObject?>(static part => part.Object));
        Choose(Rows.Keep(spawnId));
        Taps.Hear(this, upButton, () => Turn(Rows.Next(spawnId)), TapMoment.Release);
        Taps.Hear(this, downButton, () => Turn(Rows.Previous(spawnId)), TapMoment.Release);
        Taps.Hear(this, checkButton, Buy, TapMoment.Release);
        for (var i = 0; i < spawn.Length; i++)
        {
            var row = i;
            HandOut.Of(this, spawn[row])?.OnBack(_ => ShowStock(row));
        }
        new StateGate(this).WhenShut(checkButton).Follow(dropPoint).Then(isFull =>
        {
            if (door.Live() is { } flap) flap.Object.Active = !isFull;
        });
        SaveCare.Of(this).Settle(() =>
        {
            if (!falling.IsRunning) return;
            falling.Stop();
            Land();
        }).Refresh(_ =>
        {
            for (var row = 0; row < spawn.Length; row++) ShowStock(row);
        });
    }

    /// <summary>A finger that rested on its arrow all the time changes nothing about what falls already.</summary>
    void Turn(int row)
    {
        if (!falling.IsRunning) Choose(row);
    }

    void Choose(int row)
    {
        spawnId = row;
        if (pictures != null) pictures.Index = row;
    }

    void Buy()
    {
        if (falling.IsRunning || spawnId >= spawn.Length || spawn[spawnId].Live() is not { AvailItemsCount: > 0 and var left }) return;
        var index = left - 1 + spawnId * spawn.Length;
        product = index < items.Length ? items[index].Target : null;
        busy.Take(upButton, downButton, checkButton);
        falling.Start(Fall());
    }

    /// <summary>What stands higher falls slower, so that small eyes can follow it.</summary>
    Steps Fall()
    {
        if (product.Live()?.Transform is { } thing && dropPoint.Live() is { } tray)
        {
            var (from, to) = (thing.Position.Y, tray.WorldPositionY);
            for (var t = 0f; t < 1 && thing.Live() != null;)
            {
                t = MathF.Min(1, t + 2 * Clock.FrameTime * MathF.Max(0.25f, 4 - (from - to)));
                thing.Position = thing.Position with { Y = Maths.Blend(from, to, t) };
                yield return Wait.Frame;
            }
        }
        Land();
    }

    /// <summary>Out of the glass, into the tray.</summary>
    void Land()
    {
        busy.Release();
        product = null;
        spawn[spawnId].Live()?.GenerateNewItem();
        ShowStock(spawnId);
    }

    /// <summary>As much stands behind the glass as can still come out.</summary>
    void ShowStock(int row)
    {
        var left = spawn[row].Live()?.AvailItemsCount ?? 0;
        for (var i = 0; i < spawnSize && row * spawn.Length + i < items.Length; i++)
        {
            if (items[row * spawn.Length + i].Target is not { } shown || shown == product) continue;
            shown.Transform.LocalPosition = Vector3.Zero;
            shown.Active = i < left;
        }
    }
}
