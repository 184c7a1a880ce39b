namespace Mabbo.Input;

internal static class Hands
{
    extension(AbstractTouchable thing)
    {
        /// <summary>The child holds it, or one of the figures.</summary>
        public bool IsInHand => thing.IsDragging || thing is IAttachable { AttachPoint: PropHoldPoint };
    }
}
