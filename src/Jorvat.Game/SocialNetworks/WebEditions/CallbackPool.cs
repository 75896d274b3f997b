using Jorvat.Game.Backend;
using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Routes the page's answers back to whoever asked, by numbered callbacks.</summary>
public sealed class CallbackPool : ComponentSingleton<CallbackPool>
{
    public bool initializeAtStart;
    public int initPoolSize = 5;
    public bool warningOnCallbackExceedLimit = true;
    public int callbackLimit = 10;

    /// <summary>Every callback made since the last build. Its type tells whether it is handed out, and for how long.</summary>
    readonly Dictionary<long, Callback> callbackDict = [];
    readonly Queue<Callback> callbackQueue = [];

    public int currentPoolSize => callbackDict.Count;

    /// <summary>The page hands over an answer either decoded or as a JSON text.</summary>
    public static JsonPrefs Read(object? answer) => new(answer is string text ? Json.Parse(text) : answer);

    public override void Init()
    {
        SceneObject.IsPersistent = true;
        WebTools.Expose(this, nameof(callbackHandler), callbackHandler);
        WebTools.Expose(this, nameof(setMailruEventId), setMailruEventId);
    }

    /// <summary>Forgets all callbacks, also those that still wait for an answer.</summary>
    public void initialize()
    {
        if (initPoolSize <= 0)
        {
            Log.Error("pool size must be greater than 0");
            return;
        }
        callbackDict.Clear();
        callbackQueue.Clear();
        while (currentPoolSize < initPoolSize)
            callbackQueue.Enqueue(createNewCallback());
    }

    /// <summary>Has the page call a function of the network, with parameters in JSON, and pass on its one answer.</summary>
    public void Call(string function, string parameters, Action<object?, Callback> action) =>
        WebTools.Call(
            "CallbackPool.call",
            SceneObject.Name,
            Lend(CallbackType.DISPOSABLE, action),
            function,
            parameters
        );

    /// <summary>The same for a function that reports through an event, which is heard until the callback is released.</summary>
    public void Listen(string function, string parameters, string eventName, Action<object?, Callback> action) =>
        WebTools.Call(
            "CallbackPool.listen",
            SceneObject.Name,
            Lend(CallbackType.PERMANENT, action),
            function,
            parameters,
            eventName
        );

    public Callback getCallback(CallbackType callbackType)
    {
        if (callbackQueue.TryDequeue(out var callback))
            callback.Reset();
        else
            callback = createNewCallback();
        callback.type = callbackType;
        if (callbackType is not (CallbackType.PERMANENT or CallbackType.DISPOSABLE))
            Log.Info($"Wrong callbackType{callbackType}");
        return callback;
    }

    public void releasePermanentCallback(Callback callback)
    {
        if (callback.type != CallbackType.PERMANENT)
            return;
        if (callback.mailruEventId != Callback.UNSET_HTML_EVENT_ID)
            WebTools.Call("CallbackPool.release", callback.mailruEventId);
        TakeBack(callback);
    }

    public void callbackHandler(string resultString)
    {
        Log.Info($"callbackHandler fired with resutlString: \n{Secrets.Mask(resultString)}");
        var result = Read(resultString);
        var id = result.ValueLong("id", -1);
        Log.Info($"callbackId={id}");
        if (Find(id) is not { } callback)
            return;

        // An action may release its callback, which the next call may then get.
        var isUsedUp = callback.type == CallbackType.DISPOSABLE;
        if (callback.action is { } action)
            Log.Guard(() => action(result.Value("object"), callback));
        else
            Log.Info($"callback {id} is empty");
        if (isUsedUp)
            TakeBack(callback);
    }

    public void setMailruEventId(string parameters)
    {
        Log.Info($"setMailruEventId params={parameters}");
        var ids = Read(parameters);
        Find(ids.ValueLong("callbackId", -1))?.mailruEventId = ids.ValueLong(
            "mailruEventId",
            Callback.UNSET_HTML_EVENT_ID
        );
    }

    public Callback createNewCallback()
    {
        if (warningOnCallbackExceedLimit && currentPoolSize + 1 >= callbackLimit)
            Log.Warning(
                $"total amount of callback is {currentPoolSize + 1}\n probably you forget to destroy some permanent callback \n"
                    + " if you want to increase amount of callback limit change [callbackLimit] in  CallbackPool \n"
                    + " If you want to disable this check, please make  [warningOnCallbackExceedLimit] = false"
            );
        Callback callback = new();
        return callbackDict[callback.id] = callback;
    }

    protected override void OnStarted()
    {
        if (initializeAtStart)
            initialize();
    }

    long Lend(CallbackType type, Action<object?, Callback> action)
    {
        var callback = getCallback(type);
        callback.action = action;
        return callback.id;
    }

    void TakeBack(Callback callback)
    {
        callback.Reset();
        callbackQueue.Enqueue(callback);
    }

    Callback? Find(long id)
    {
        if (!callbackDict.TryGetValue(id, out var callback))
            Log.Warning($"The page named callback {id}, which the pool does not hold.");
        return callback;
    }
}
