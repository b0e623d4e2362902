/*
 * Hides the open eyes at a far spot until the socket holds its full number of jewels, then puts
 * them in place with a sound and particles. Any removal hides them and readies the show to play
 * again.
 */
namespace Wrenfold.Extensions;

/// <summary>A statue that opens its eyes when it has all its jewels.</summary>
public sealed class WFEPharaohOpeningEyes : WFBehaviour
{
    public WFSocket? jewelSocket;
    public SoundClip? explosionSound;

    /// <summary>The open eyes, out of sight until then.</summary>
    public Transform? moveThis;
    public bool hasPlayed, sendItAway = true;

    static readonly Vector3 away = new(0, 5.99f, 0);

    protected override void Started()
    {
        Sockets.Hear(this, jewelSocket, HandleReceive, HandleRemove);
        // Once the eyes are open sendItAway is false, so a start in that state leaves them where
        // they are.
        if (sendItAway) moveThis!.Position = away;
    }

    void HandleRemove(object sender, WFDraggableObject jewel)
    {
        (hasPlayed, sendItAway) = (false, true);
        moveThis!.Position = away;
    }

    void HandleReceive(object sender, WFDraggableObject jewel)
    {
        if (jewelSocket!.Count != jewelSocket.maxAcceptedItems) return;
        if (!hasPlayed)
        {
            hasPlayed = true;
            WFSoundManager.Instance?.Play(explosionSound);
            Object.FirstOwn<ParticleEffect>()?.Play();
        }
        sendItAway = false;
        moveThis!.LocalPosition = Vector3.Zero;
    }
}
