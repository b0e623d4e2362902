/*
 * Ties the fish to the room and to the glass. InRoom compares the active room's name with this
 * tank's, and Wake starts or stops the fish accordingly. Knock turns and scares those near the
 * press.
 */
namespace Wrenfold.Custom.Street;

/// <summary>A tank whose fish swim while somebody looks. A knock at the glass scares those near the finger.</summary>
public sealed class WFCStreetFishManager : WFBehaviour
{
    const float Near = 1;

    public WFGeneralGameManager.RoomInformations activeRoom = new();
    public List<WFCStreetFishInTank> fishes = [];
    public SoundClip? tapGlass;
    public List<SoundClip> sounds = [];

    protected override void Started()
    {
        _ = new InRoom(this, name => name == activeRoom.RoomName, Wake);
        Touches.Hear(this, Object.First<WFClickableObject>(), down: Knock);
    }

    void Wake(bool shows)
    {
        foreach (var fish in fishes)
            if (shows) fish.StartFish();
            else fish.StopFish();
    }

    void Knock(object sender, Vector2 position)
    {
        WFSoundManager.Instance?.Play(tapGlass, is3D: true, target: Transform);
        var isScared = false;
        foreach (var fish in fishes)
        {
            if (Vector2.Distance(fish.WorldPosition, position) >= Near) continue;
            // A fish looks against its Right. With the fish at 2.5, the finger at 2 and Right.X at
            // 1, both sides are true: it faces the finger and turns away.
            if (fish.WorldPositionX >= position.X == fish.Transform.Right.X >= 0) fish.TurnAround();
            // Panic ends the present way, whose heading was taken at its start. The next dart
            // reads the new one.
            fish.Scare();
            isScared = true;
        }
        if (isScared) new RandomClips(this, sounds).Once();
    }
}
