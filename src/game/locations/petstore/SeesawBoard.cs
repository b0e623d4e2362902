namespace Wrenfold.Custom.Petstore;

/// <summary>
/// The board of a seesaw. It leans to the end where somebody sits, and rocks as long as both are taken. Whoever rides stays
/// upright.
/// </summary>
sealed class SeesawBoard
{
    const float Lean = 10, Stroke = 1;

    readonly WFBehaviour board;
    readonly SoundClip? creak;
    readonly WFSocket[] left, right;
    readonly OneRun moving;

    /// <param name="creak">Heard whenever an end comes down while it rocks.</param>
    public SeesawBoard(WFBehaviour board, SoundClip? creak, ReadOnlySpan<WFSocket?> left, ReadOnlySpan<WFSocket?> right)
    {
        (this.board, this.creak, this.left, this.right) = (board, creak, Places(left), Places(right));
        moving = new(board);
        // In the morning it stands as it was left. Back from the background it only goes on.
        SaveCare.Of(board).Refresh(isNew =>
        {
            if (isNew) Turn(Rest);
            Balance();
        });
    }

    float Rest => (IsTaken(left) ? Lean : 0) - (IsTaken(right) ? Lean : 0);

    /// <summary>Moves to where those who sit there now bring it.</summary>
    public void Balance()
    {
        var rocks = IsTaken(left) && IsTaken(right);
        moving.Start(Move(!rocks ? Rest : MathF.Round(Maths.AngleBetween(0, board.LocalRotation)) == -Lean ? Lean : -Lean, rocks));
    }

    public void Play(SoundClip? clip) => WFSoundManager.Instance?.Play(clip, is3D: true, target: board.Transform);

    static WFSocket[] Places(ReadOnlySpan<WFSocket?> places)
    {
        var found = new List<WFSocket>();
        foreach (var place in places)
            if (place.Live() != null) found.Add(place!);
        return [.. found];
    }

    static bool IsTaken(WFSocket[] end)
    {
        foreach (var place in end)
            if (place.Live() is { Count: > 0 }) return true;
        return false;
    }

    Steps Move(float goal, bool rocks)
    {
        while (true)
        {
            for (var (from, begin) = (board.LocalRotation, Clock.Now); Clock.Now < begin + Stroke;)
            {
                Turn(Maths.BlendAngle(from, goal, (Clock.Now - begin) / Stroke));
                yield return Wait.Frame;
            }
            Turn(goal);
            if (!rocks) yield break;
            Play(creak);
            goal = -goal;
        }
    }

    void Turn(float angle)
    {
        board.LocalRotation = angle;
        foreach (var place in left) place.LocalRotation = -angle;
        foreach (var place in right) place.LocalRotation = -angle;
    }
}
