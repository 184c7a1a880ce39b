namespace Mabbo.UI
{
    /// <summary>A picture that leads to a web page as soon as it is touched.</summary>
    public class ClickableImage : InterfacePart
    {
        public string URL = "";

        protected override void OnPointerDown(Finger finger) => WebLinks.Open(URL);
    }
}

namespace Quillamar
{
    /// <summary>Leads to a web page when a button asks for it.</summary>
    public class URLOpenener : Diorama.Component
    {
        public string url = "";

        public void OpenURL() => WebLinks.Open(url);
    }
}
