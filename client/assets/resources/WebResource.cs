using System.Collections;
using Cinderhold;
using Cinderhold.Engine;
using Tessary.Http;

namespace ZAD.Framework.Resources;

/// <summary>A text or picture from the web. It can only be loaded in the background.</summary>
public class WebResource : Resource
{
    private const float Timeout = 15;

    private WebRequest? _innerRequest;

    public WebResource() => StorageType = ResourceStorageType.Web;

    public WebResource(string name, ResourceType type) : base(name, type) => StorageType = ResourceStorageType.Web;

    protected override void OnLoadAsync()
    {
        _innerRequest = WebRequest.Get(mPath);
        _innerRequest.Timeout = Timeout;
        RoutineProvider.Instance.StartRoutine(AwaitAnswer(_innerRequest.SendWithinReach()));
    }

    protected override void OnUnload()
    {
        if (Asset != null) Asset!.DestroyNow();
        Asset = null;
    }

    private IEnumerator AwaitAnswer(WebRequest request)
    {
        yield return request;
        OnRequestFinish(request);
    }

    private void OnRequestFinish(WebRequest response)
    {
        _innerRequest = null;
        OnAsyncLoadComplete(!response.IsSuccess ? null : ResType switch
        {
            ResourceType.TextAsset => new TextAsset(response.Text),
            ResourceType.Texture => EngineWebHttp.DataAsTexture2D(response.Bytes),
            _ => null,
        });
    }
}

public class WebResourceFactory() : ResourceFactory(isCached: true)
{
    protected override Resource CreateImpl() => new WebResource();
    protected override Resource CreateImpl(string name, ResourceType type) => new WebResource(name, type);
}
