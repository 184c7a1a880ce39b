using Mabbo.Stickers;

/// <summary>Who lies in bed.</summary>
public enum CurrentCharacter { Zindle, Tobble }

namespace Mabbo.ZindlesHealthCheck
{
    /// <summary>The child in the picture: it is glad of every sticker that is put near it.</summary>
    public class FeelGoodDragOverObject : Component
    {
        public StickerGame stickerGame;
        /// <summary>In units of the world.</summary>
        public float distanceThreshold = 2;
        public string zindleSound = "", tobbleSound = "";
        public Transform playSoundTransform;
        public CurrentCharacter currentCharacter;

        protected override void Awake() => stickerGame.OnStickerDragEnd += HandleStickerDragEnd;

        public void SetCharacter(int index) => currentCharacter = (CurrentCharacter)index;

        private void HandleStickerDragEnd(ITouchable sticker, Finger finger)
        {
            if (Vector2.Distance(sticker.Transform.Position.XY(), Transform.Position.XY()) >= distanceThreshold) return;
            Sounds.Play(currentCharacter == CurrentCharacter.Tobble ? tobbleSound : zindleSound, playSoundTransform);
        }
    }
}
