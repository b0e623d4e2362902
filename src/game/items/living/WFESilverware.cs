/*
 * Names kinds of cutlery; it holds no state or behaviour.
 */
namespace Wrenfold.Extensions;

public sealed class WFESilverware
{
    public enum CulteryType { SPOON, FORK, KNIFE, BIGSPOON, BIGFORK, BIGKNIFE, SMALLSPOON, SMALLFORK, SMALLKNIFE, SLICER }
}
